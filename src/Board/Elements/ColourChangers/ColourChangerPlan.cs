using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Elements.ColourChangers;

/// <summary>How the changers of a level change.</summary>
/// <param name="CandyColorsToChange">The colours that they take; none: those in play.</param>
/// <param name="ChangeInSequence">They go through them from blue to red, and not by lot.</param>
internal sealed record ColourChangerPlan(IReadOnlyList<PieceColour> CandyColorsToChange, bool ChangeInSequence);
