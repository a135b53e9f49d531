using System.Collections.Frozen;
using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Documents;

/// <summary>
/// What a cell starts with or what drops in: a piece of a drawn or a fixed colour, a power, or an element.
/// </summary>
/// <param name="Colour">The fixed colour; none when the colour is drawn.</param>
/// <param name="Power">The power that the piece holds from the start.</param>
/// <param name="SameColourGroup">1 to 3: all cells of this number get one drawn colour; 0: the cell draws its
/// own.</param>
public readonly record struct PieceCode(
    PieceColour Colour = PieceColour.None, PowerKind Power = PowerKind.None, int SameColourGroup = 0)
{
    // made at the first question, where a doubled code can be told
    private static FrozenDictionary<int, Form>? _elements;

    /// <summary>The element that it asks for.</summary>
    internal Form? Form { get; private init; }

    private static FrozenDictionary<int, Form> Elements =>
        _elements ??= Catalogue.FormsBy("piece code", form => form.Piece);

    /// <summary>Its colour must be in play, whatever the odds say.</summary>
    internal bool ForcesColour => Form?.Kind.ForcesColour ?? Power == PowerKind.None;

    /// <summary>Reads a piece code. Codes without a meaning leave an ordinary piece.</summary>
    public static PieceCode Find(int code) => code switch
    {
        >= 1 and <= 7 => new(Colour: (PieceColour)code),
        8 => new(Power: PowerKind.Rainbow),
        13 => new(Power: PowerKind.HorizontalRocket),
        14 => new(Power: PowerKind.VerticalRocket),
        15 => new(Power: PowerKind.Bomb),
        19 => new(SameColourGroup: 1),
        160 => new(SameColourGroup: 2),
        161 => new(SameColourGroup: 3),
        >= 201 and <= 207 => new(Colour: (PieceColour)(code - 200), Power: PowerKind.Rainbow),
        _ when Elements.TryGetValue(code, out var form) => Of(form),
        _ => default,
    };

    internal static PieceCode Of(Form form) => new(form.Colour) { Form = form };
}
