using System.Globalization;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Sketches;

/// <summary>
/// The words of sketches: those of the board itself, and through the catalogue those of the elements.
/// </summary>
internal static class SketchWords
{
    private static readonly string[] Colours = ["", "blue", "orange", "purple", "yellow", "green", "red", "pink"];

    /// <summary>The words of powers, by their number.</summary>
    public static readonly string[] Powers = ["", "column-rocket", "row-rocket", "bomb", "rainbow"];

    public static string Of(PieceColour colour) => Colours[(int)colour];

    public static string OnJelly(string word, int jelly) => jelly switch
    {
        0 => word,
        1 => $"{word} on jelly",
        _ => $"{word} on double-jelly",
    };

    public static int Colour(string name) => Array.IndexOf(Colours, name) is > 0 and var colour
        ? colour : throw new LevelRefusedException($"\"{name}\" is no colour");

    public static int Number(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number
            : throw new LevelRefusedException($"\"{text}\" is no number");

    public static string[] Split(string text, char separator = ' ') =>
        text.Split(separator, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// What one or more words stand for: the longest word of a form that they begin with, or one of the board's.
    /// </summary>
    public static SketchTerm Read(string text)
    {
        var words = Split(text);
        for (var length = words.Length; length > 0; length--)
        {
            var word = string.Join(' ', words[..length]);
            if (Catalogue.Forms.FirstOrDefault(form => form.Word == word) is { } form)
            {
                string[] rest = [.. words[length..].Select(WithNumbers)];
                return new(form.Cell, form.Piece, form.Drop) { Form = form, Words = rest };
            }
        }

        return words switch
        {
            ["cell", var code] => new(Cell: Number(code)),
            ["piece", var code] => new(Piece: Number(code)),
            ["drop", var code] => new(Drop: Number(code)),
            ["gap"] => new(Cell: 0),
            ["wall"] => new(Cell: 1),
            ["plain"] => new(Cell: CellCode.Plain),
            ["empty"] => new(Cell: CellCode.Empty),
            ["jelly"] => new(Cell: 43),
            ["double-jelly"] => new(Cell: 42),
            ["row-rocket"] => new(Piece: 13, Drop: 5),
            ["column-rocket"] => new(Piece: 14, Drop: 6),
            ["bomb"] => new(Piece: 15, Drop: 7),
            ["rainbow"] => new(Piece: 8, Drop: 0),
            ["rainbow", var name] => new(Piece: 200 + Colour(name), Drop: 61 + Colour(name)),
            ["one-colour"] => new(Piece: 19, Drop: 61),
            ["pink"] => new(Piece: (int)PieceColour.Pink),
            [var name] when Colours.Contains(name) => new(Piece: Colour(name), Drop: 54 + Colour(name)),
            _ => throw new LevelRefusedException($"\"{text}\" is nothing that a level can hold"),
        };
    }

    /// <summary>A word with numbers for the names of colours, also where "/" or "," joins several.</summary>
    public static string WithNumbers(string word) => string.Join(',', word.Split(',').Select(list =>
        string.Join('/', list.Split('/')
            .Select(item => Array.IndexOf(Colours, item) is > 0 and var colour ? $"{colour}" : item))));
}
