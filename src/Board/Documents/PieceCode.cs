namespace Marrowbloom.Board.Documents;

/// <summary>What a cell starts with: a piece of a drawn or a fixed colour, a power, or a board element.</summary>
/// <param name="Kind">Ordinary piece or element.</param>
/// <param name="Colour">The fixed colour; none when the colour is drawn.</param>
/// <param name="Power">The power that the piece holds from the start.</param>
/// <param name="SameColourGroup">1 to 3: all cells of this number get one drawn colour; 0: the cell draws its own.</param>
public readonly record struct PieceCode(
    PieceKind Kind = PieceKind.Plain,
    PieceColour Colour = PieceColour.None,
    PowerKind Power = PowerKind.None,
    int SameColourGroup = 0)
{
    private static readonly (int From, int To, string Name)[] Later =
    [
        (9, 9, "a licorice tin"), (10, 10, "mold"), (20, 20, "a counter"), (21, 27, "a honeycomb jar"),
        (28, 34, "a colour generator"), (35, 41, "a robot"), (42, 48, "a wobble toy"), (53, 53, "an egg"),
        (55, 61, "a gift"), (62, 62, "a gumball basket"), (63, 63, "a power jar"), (64, 69, "a coloured tin"),
        (70, 70, "a jawbreaker"), (71, 76, "a candy bag"), (77, 82, "a coloured basket"), (83, 88, "a colour changer"),
        (89, 89, "a bird cage"), (90, 90, "a tin machine"), (91, 91, "a worm egg"), (92, 92, "a big jawbreaker"),
        (93, 93, "a bubble machine"), (94, 95, "an oven"), (96, 96, "a mine"), (97, 97, "a locker"),
        (98, 99, "a juicer"), (100, 100, "a juice jug"), (101, 101, "an egg generator"), (102, 103, "a pineapple"),
        (104, 109, "a colour rocket"), (110, 110, "a two-layer jawbreaker"), (111, 111, "a cherry"),
        (112, 112, "a rocket box"), (113, 113, "a grapes jar"), (114, 114, "a frozen-fruit machine"),
        (115, 115, "a double licorice tin"), (116, 121, "a fruit tart"), (200, 200, "a spider"), (208, 213, "a worm"),
        (221, 226, "a honey bee"),
    ];

    /// <summary>Reads a piece code; nothing when it asks for an element that levels can't hold yet.
    /// Codes without a meaning leave an ordinary piece.</summary>
    public static PieceCode? Find(int code) => code switch
    {
        >= 1 and <= 7 => new(Colour: (PieceColour)code),
        8 => new(Power: PowerKind.Rainbow),
        13 => new(Power: PowerKind.HorizontalRocket),
        14 => new(Power: PowerKind.VerticalRocket),
        15 => new(Power: PowerKind.Bomb),
        19 => new(SameColourGroup: 1),
        160 => new(SameColourGroup: 2),
        161 => new(SameColourGroup: 3),
        49 => new(PieceKind.Ingredient),
        >= 201 and <= 207 => new(Colour: (PieceColour)(code - 200), Power: PowerKind.Rainbow),
        _ => NameOfLater(code) is null ? new() : null,
    };

    /// <summary>What an element is called that levels can't hold yet.</summary>
    public static string? NameOfLater(int code) =>
        Array.Find(Later, row => code >= row.From && code <= row.To).Name;
}
