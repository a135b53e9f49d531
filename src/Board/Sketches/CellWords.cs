using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Sketches;

/// <summary>What a cell shows, in the words of a level's sketch.</summary>
public static class CellWords
{
    /// <summary>
    /// Finds cells by what they show. "pizza" means every size of pizza, "tin" tins of every colour, "jelly" and
    /// "teleporter" what lies below the pieces; "/" joins several.
    /// </summary>
    /// <exception cref="LevelRefusedException">No element has such a word.</exception>
    public static Predicate<BlockManager> Read(string words)
    {
        var all = Array.ConvertAll(words.Split('/'), ReadOne);
        return cell => Array.Exists(all, shows => shows(cell));
    }

    /// <summary>Names what a hit on the cell would meet first.</summary>
    public static string Of(BlockManager cell) => cell switch
    {
        { IsPlayable: false } => "gap",
        { Element: { } element } => element.Form.Word,
        { Piece: null } => "empty",
        { Piece: { Power: not PowerKind.None } piece } => SketchWords.Powers[(int)piece.Power],
        { Piece: var piece } => SketchWords.Of(piece.Colour),
    };

    private static Predicate<BlockManager> ReadOne(string word)
    {
        if (word == "jelly")
            return cell => cell.Jelly > 0;
        if (word == "teleporter")
            return cell => cell.IsTeleportEntrance;
        var kinds = Catalogue.Forms.Where(form => $"{form} ".StartsWith($"{word} ", StringComparison.Ordinal))
            .Select(form => form.Kind).ToHashSet();
        return kinds.Count > 0 ? cell => cell.Element is { } element && kinds.Contains(element.Kind)
            : throw new LevelRefusedException($"\"{word}\" is nothing that a cell can show");
    }
}
