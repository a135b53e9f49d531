using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Sketches;

/// <summary>An element as a sketch shows it.</summary>
/// <param name="Form">What its letter stands for.</param>
/// <param name="Anchor">Its cell, or the top left of its shape.</param>
/// <param name="Shape">Its cells.</param>
/// <param name="Words">What the legend says after the form's word, with numbers for the names of colours.</param>
internal sealed record Drawn(Form Form, CellPlace Anchor, Footprint Shape, IReadOnlyList<string> Words)
{
    public string Word(int place, string usual) => place < Words.Count ? Words[place] : usual;
}
