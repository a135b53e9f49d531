using Marrowbloom.Board.Elements.Common;

namespace Marrowbloom.Board.Elements.Counters;

/// <summary>What a level says about its counters.</summary>
/// <param name="Counts">The moves that each placed one waits.</param>
/// <param name="Lines">1: along the row; any other number: along the column.</param>
internal sealed record CounterPlan(int[] Counts, WeightedList? Lines);
