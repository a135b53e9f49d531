using Marrowbloom.Board.Elements.Common;

namespace Marrowbloom.Board.Elements.Spiders;

/// <summary>What a level says about its spiders.</summary>
/// <param name="Interval">Moves from one jump of a spider to its next; 0: they stay.</param>
/// <param name="Surprises">The shapes of the nets that a jump leaves.</param>
/// <param name="ToCome">How many come from outside.</param>
/// <param name="EntryInterval">One comes at each multiple of so many moves; 0: none for that.</param>
/// <param name="Patience">One also comes after so many moves without any on the board; 0: none for that.</param>
internal sealed record SpiderPlan(int Interval, WeightedList? Surprises, int ToCome, int EntryInterval, int Patience);
