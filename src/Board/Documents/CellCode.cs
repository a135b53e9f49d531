using System.Collections.Frozen;
using System.Globalization;
using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Documents;

/// <summary>
/// What one cell code says: whether there is a cell, the jelly on it, whether a piece stands there, and its cover.
/// </summary>
public sealed record CellCode(int Code, bool IsPlayable, int Jelly, bool HasPiece)
{
    internal const int Gap = 0;
    internal const int Plain = 46;
    internal const int Empty = 47;

    // made at the first question, where a doubled code can be told
    private static FrozenDictionary<int, CellCode>? _table;

    /// <summary>No cell, and nothing falls across it.</summary>
    public bool IsWall => Code == 1;

    internal Form? Cover { get; init; }

    /// <summary>
    /// What a document says in place of a code. It does no harm below an object over several cells.
    /// </summary>
    internal string? Unknown { get; private init; }

    public static CellCode? Find(int code) =>
        (_table ??= Rows().ToFrozenDictionary(row => row.Code)).GetValueOrDefault(code);

    internal static CellCode Read(string text) =>
        (int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var code) ? Find(code) : null)
            ?? new(Gap, false, 0, false) { Unknown = text };

    private static IEnumerable<CellCode> Rows() =>
    [
        new(Gap, false, 0, false),
        new(1, false, 0, false),
        new(42, true, 2, true),
        new(43, true, 1, true),
        new(44, true, 2, false),
        new(45, true, 1, false),
        new(Plain, true, 0, true),
        new(Empty, true, 0, false),
        .. Catalogue.FormsBy("cell code", form => form.Cell)
            .Select(form => new CellCode(form.Key, true, form.Value.Jelly, form.Value.HasPiece) { Cover = form.Value }),
    ];
}
