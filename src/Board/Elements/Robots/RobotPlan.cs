using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.Robots;

/// <summary>What a level says about its robots.</summary>
/// <param name="Ways">Where each placed one walks.</param>
/// <param name="Entries">Those that come from outside: from the top first.</param>
/// <param name="BottomExits">The columns with a saucer at their foot.</param>
/// <param name="TopExits">Those with one at their head.</param>
internal sealed record RobotPlan(Direction[] Ways, RobotEntry[] Entries, int[] BottomExits, int[] TopExits);
