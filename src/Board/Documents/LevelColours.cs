namespace Marrowbloom.Board.Documents;

/// <summary>
/// The colours of a level. Which ones fill it up to <see cref="Count"/> is drawn when the level starts.
/// </summary>
/// <param name="Count">Colours in play, 1 to 6; more when more are needed.</param>
/// <param name="Needed">Colours that must be in play whatever the odds say: ordered, placed or dropped ones.</param>
/// <param name="Stages">Odds by move; empty when all colours are alike for the whole level.</param>
public sealed record LevelColours(
    int Count, IReadOnlyList<PieceColour> Needed, IReadOnlyList<ColourStage> Stages)
{
    /// <summary>Whether pieces of this colour come in every game, and not by lot alone.</summary>
    internal bool Fall(PieceColour colour) => colour is > PieceColour.None and < PieceColour.Pink
        && (Count >= (int)PieceColour.Red || Needed.Contains(colour)
            || Stages.Any(stage => stage.Odds[(int)colour - 1] != 0));

    /// <summary>Whether the odds leave room for a colour that is in play.</summary>
    internal bool HasShare(PieceColour colour) => colour < PieceColour.Pink && (Stages.Count == 0 || Stages.Any(stage =>
        stage.Odds[(int)colour - 1] > 0
        || stage.Odds.Take((int)PieceColour.Red).Where(share => share > 0).Sum() < 100));
}
