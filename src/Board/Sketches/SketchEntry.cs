using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Sketches;

/// <summary>What a sketch lets come in from outside after a move, to take the place of a piece.</summary>
/// <param name="Form">What comes.</param>
/// <param name="Words">What the line says after the form's word.</param>
/// <param name="Count">How many.</param>
/// <param name="Intervals">At the multiples of which moves, joined by "/".</param>
/// <param name="Columns">In which columns, joined by "/"; nothing: in any.</param>
/// <param name="Patience">One also comes after so many moves without any on the board; 0: none for that.</param>
internal sealed record SketchEntry(
    Form Form, IReadOnlyList<string> Words, int Count, string Intervals, string? Columns, int Patience);
