using Marrowbloom.Board.Elements.Common;

namespace Marrowbloom.Board.Elements.Worms;

/// <summary>What hatches in a level, by the numbers of <see cref="WormKind.Of"/>.</summary>
/// <param name="Inside">For each placed egg; all but 1 to 4 are drawn.</param>
/// <param name="OnBoard">The odds for placed eggs.</param>
/// <param name="FromTop">The odds for eggs that dropped or were thrown.</param>
internal sealed record WormEggPlan(int[] Inside, WeightedList? OnBoard, WeightedList? FromTop);
