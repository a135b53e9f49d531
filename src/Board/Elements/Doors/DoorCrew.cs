namespace Marrowbloom.Board.Elements.Doors;

/// <summary>Lets cages and ovens take their turn, and rewards a turn that freed several birds.</summary>
internal sealed class DoorCrew : Crew
{
    public override bool CallsForForesight => true;

    public void CheckForOpenClose()
    {
        foreach (var element in Level.Elements.All)
            (element as Door)?.TakeTurn();
        var (freed, gone) = (0, Level.Turn.Gone);
        for (var i = 0; i < gone.Count; i++)
            freed += gone[i] is BirdCage { Layers: 0 } ? 1 : 0;
        if (freed > 1)
            Level.Score.AddScore(150);
    }
}
