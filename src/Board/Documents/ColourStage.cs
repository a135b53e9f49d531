namespace Marrowbloom.Board.Documents;

/// <summary>How often each colour falls until a given number of moves is played.</summary>
/// <param name="EndMove">The move after which the next stage begins; 0 in the only stage of a level.</param>
/// <param name="Odds">Percent of blue to pink. 0: not asked for; below 0: an equal share of what the others
/// leave.</param>
public sealed record ColourStage(int EndMove, IReadOnlyList<int> Odds);
