using System.Globalization;
using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Elements.HoneyBees;

/// <summary>What a level says about one bee, written as hits_jars_counts_columns.</summary>
/// <param name="Hits">The hits until it flies out.</param>
/// <param name="Jars">How many honey jars it leaves.</param>
/// <param name="Counts">The pieces that each jar takes, as far as they are told.</param>
/// <param name="Columns">The column that each jar prefers, as far as they are told; -1: any.</param>
internal sealed record BeeCount(int Hits, int Jars, IReadOnlyList<int> Counts, IReadOnlyList<int> Columns)
{
    public static readonly BeeCount Usual = new(5, 3, [], []);

    private const int UsualCount = 5;
    private const int MostJars = LevelDocument.MostRows * LevelDocument.MostColumns;

    public int CountOf(int jar) => jar < Counts.Count && Counts[jar] > 0 ? Counts[jar] : UsualCount;

    public int ColumnOf(int jar) => jar < Columns.Count ? Columns[jar] : -1;

    /// <exception cref="LevelRefusedException">It has fewer than three parts.</exception>
    public static BeeCount Read(string text)
    {
        if (text.Split('_') is not [var hits, var jars, var counts, .. var rest])
            throw new LevelRefusedException($"\"BeeCount\" holds \"{text}\" where hits_jars_counts belongs");
        return new(
            Number(hits, 5) is not 0 and var told ? Math.Max(1, told) : Usual.Hits,
            Number(jars, 5) is > 0 and var many ? Math.Min(many, MostJars) : Usual.Jars,
            Numbers(counts, UsualCount),
            rest is [var columns, ..] ? Numbers(columns, -1) : []);
    }

    private static int[] Numbers(string text, int otherwise) =>
        [.. text.Split('/').Select(item => Number(item, otherwise))];

    private static int Number(string text, int otherwise) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : otherwise;
}
