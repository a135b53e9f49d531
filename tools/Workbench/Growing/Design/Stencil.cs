using Marrowbloom.Board.Documents;

namespace Marrowbloom.Workbench.Growing.Design;

/// <summary>
/// A figure of 9 by 9 cells to paint through. For a smaller board it gives up the rows and columns it can spare.
/// </summary>
internal sealed class Stencil(Paragraph text)
{
    private const int Size = 9;

    private readonly string[] _picture = [.. text.Body.TakeLast(Size)];
    private readonly int[] _spareRows = Spare(text, "rows", [0, 8, 1, 7]);
    private readonly int[] _spareColumns = Spare(text, "columns", [0, 8, 1, 7]);

    public string Name => text.Title;

    /// <summary>A pattern that has no shape of its own, so that any outline may cut it.</summary>
    public bool IsPattern => text.Word == "pattern";

    public List<CellPlace> On(Outline outline)
    {
        // an even width has no middle column
        int[] columns = outline.Columns % 2 == 0 ? [Size / 2, .. _spareColumns] : _spareColumns;
        return [.. from row in Kept(_spareRows, outline.Rows).Index()
                   from column in Kept(columns, outline.Columns).Index()
                   where _picture[row.Item][column.Item] != '.'
                   select new CellPlace(row.Index, column.Index)];
    }

    private static int[] Spare(Paragraph text, string word, int[] usual) =>
        [.. text.Words(word).Select(digit => digit[0] - '0').Concat(usual).Distinct()];

    private static IEnumerable<int> Kept(int[] spare, int count) =>
        Enumerable.Range(0, Size).Except(spare.Take(Size - count));
}
