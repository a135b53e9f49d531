using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.Robots;

/// <summary>Robots of one colour that come from outside.</summary>
/// <param name="Colour">Their colour.</param>
/// <param name="Way">Where they walk; they come in at the other edge.</param>
/// <param name="Count">How many; 0: no end of them.</param>
/// <param name="Intervals">One comes at each multiple of these, as a <see cref="Series"/>.</param>
/// <param name="Patience">One also comes after so many moves without any on the board; 0: none for that.</param>
/// <param name="Columns">Where they may come in.</param>
internal sealed record RobotEntry(
    PieceColour Colour, Direction Way, int Count, int[] Intervals, int Patience, int[] Columns);
