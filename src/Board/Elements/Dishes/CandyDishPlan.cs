using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Elements.Dishes;

/// <summary>The colours of a level's candy dishes.</summary>
/// <param name="CandyColorsCandyDish">Those that they take; none: those in play at the start.</param>
/// <param name="ChangeInSequenceCandyDish">They go through them in the order of the list, and not by lot.</param>
/// <param name="FirstColours">What the first few dishes begin with, as a lesson needs it; none: it is drawn.</param>
internal sealed record CandyDishPlan(
    PieceColour[] CandyColorsCandyDish, bool ChangeInSequenceCandyDish, PieceColour[] FirstColours);
