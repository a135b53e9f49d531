namespace Marrowbloom.Board.Elements.BigWorms;

/// <summary>The big worms that began in cages.</summary>
internal sealed class CageCrew : Crew
{
    public List<BigWorm> Worms { get; } = [];

    public void CheckAndUpdateCageBigWord()
    {
        foreach (var worm in Worms)
            worm.MendCage();
    }
}
