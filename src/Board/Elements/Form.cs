using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches;

namespace Marrowbloom.Board.Elements;

/// <summary>One form in which a kind comes, with its word in a sketch and its codes in a document.</summary>
/// <param name="word">One or more words that no other form has.</param>
internal sealed class Form(string word)
{
    public string Word => word;

    /// <summary>The kind of the catalogue that lists it, unless it names another.</summary>
    public ElementKind Kind
    {
        get => field ??= Catalogue.Kinds.First(kind => kind.Forms.Contains(this));
        init;
    }

    /// <summary>A cover when it has a cell code or a shape, else a piece, unless it says otherwise.</summary>
    public Seat Seat
    {
        get => field != Seat.Piece || (Cell is null && Shape is null) ? field : Seat.Cover;
        init;
    }

    /// <summary>The letter that stands for it in every sketch, without a legend.</summary>
    public char? Letter { get; init; }

    public int? Cell { get; init; }

    public int? Piece { get; init; }

    public int? Drop { get; init; }

    /// <summary>The cells of what lies over several. A piece code stands on the first.</summary>
    public Footprint? Shape { get; init; }

    public PieceColour Colour { get; init; }

    /// <summary>The hits that it takes, as <see cref="Element.Layers"/> begins.</summary>
    public int Layers { get; init; } = 1;

    /// <summary>Tells forms apart in the kind's own way: a size's number, a direction.</summary>
    public int Variant { get; init; }

    /// <summary>Layers of jelly that its cell code puts below it.</summary>
    public int Jelly { get; init; }

    /// <summary>Its cell code puts a piece below it.</summary>
    public bool HasPiece { get; init; }

    /// <summary>Nothing ever removes it, and no piece gets past it.</summary>
    public bool StopsForGood { get; init; }

    /// <summary>
    /// The "Counter" of its drop is the <see cref="Origin.Count"/> of one element, not the size of a bunch.
    /// </summary>
    public bool DropsWithCount { get; init; }

    /// <summary>A form for each colour, as "tin blue"; the codes are those given plus the colour's number.</summary>
    public static IEnumerable<Form> InColours(
        string word, int piece, int? drop = null, PieceColour last = PieceColour.Red,
        int layers = 1, bool dropsWithCount = false) =>
        Enumerable.Range(1, (int)last).Select(colour => new Form($"{word} {SketchWords.Of((PieceColour)colour)}")
        {
            Colour = (PieceColour)colour,
            Piece = piece + colour,
            Drop = drop + colour,
            Layers = layers,
            DropsWithCount = dropsWithCount,
        });

    public override string ToString() => word;
}
