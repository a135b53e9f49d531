using Marrowbloom.Board.Sketches;

namespace Marrowbloom.Board.Documents;

/// <summary>
/// Something that a level can ask for and that the player sees counted down. There is one object for each.
/// </summary>
public sealed class GoalKind
{
    public static readonly GoalKind Jelly = Counter(1, "jelly", "icons/order-jelly", "Bubble");

    /// <summary>The orders for plain pieces, from blue to pink.</summary>
    internal static readonly GoalKind[] Pieces = [.. Enumerable.Range(1, (int)PieceColour.Pink).Select(colour =>
        Order(colour - 1, SketchWords.Of((PieceColour)colour), $"icons/order-piece-{colour}", "Cubes"))];

    /// <summary>It counts plain pieces.</summary>
    public bool IsForPieces => Pieces.Contains(this);

    private GoalKind(bool isOrder, int number, string word, string icon, string? recordName) =>
        (IsOrder, Number, Word, Icon, RecordName) = (isOrder, number, word, icon, recordName);

    /// <summary>It stands among a document's "Orders"; else it has a flag of its own in "Objectives".</summary>
    public bool IsOrder { get; }

    /// <summary>The number of the order, or the place of the flag.</summary>
    public int Number { get; }

    /// <summary>What the goals of a sketch call it.</summary>
    public string Word { get; }

    public string Icon { get; }

    /// <summary>What the player's record of a level calls it, if anything.</summary>
    public string? RecordName { get; }

    public override string ToString() => Word;

    internal static GoalKind Order(int number, string word, string icon, string? recordName = null) =>
        new(true, number, word, icon, recordName);

    internal static GoalKind Counter(int flag, string word, string icon, string? recordName = null) =>
        new(false, flag, word, icon, recordName);
}
