using System.Globalization;

namespace Marrowbloom.Engine.Assets;

/// <summary>
/// Reads a list of sprites. A line "page", name, width, height begins an atlas page. Each line below it is a sprite:
/// name, place and size on the page, whole size, offset, extent, pivot and, for one that is made to be stretched, its
/// fixed edges.
/// </summary>
internal static class AtlasIndex
{
    public static IEnumerable<Sprite> Read(string text, Func<string, int, int, AtlasPage> openPage)
    {
        AtlasPage? page = null;
        var words = new Range[18];
        var numbers = new float[16];
        foreach (var line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var count = line.AsSpan().Split(words, ' ');
            if (line.StartsWith("page ", StringComparison.Ordinal))
            {
                page = openPage(line[words[1]], Whole(line, words[2]), Whole(line, words[3]));
                continue;
            }
            if (page == null || count is not (13 or 17))
                throw new FormatException($"unknown line '{line}'");
            for (var i = 1; i < count; i++)
                numbers[i - 1] = float.Parse(line.AsSpan(words[i]), CultureInfo.InvariantCulture);
            yield return new()
            {
                Name = line[words[0]],
                Page = page,
                Source = new((int)numbers[0], (int)numbers[1], (int)numbers[2], (int)numbers[3]),
                Size = new(numbers[4], numbers[5]),
                Offset = new(numbers[6], numbers[7]),
                Extent = new(numbers[8], numbers[9]),
                Pivot = new(numbers[10], numbers[11]),
                Slice = count == 17 ? new(numbers[12], numbers[13], numbers[14], numbers[15]) : null,
            };
        }
    }

    private static int Whole(string line, Range word) => int.Parse(line.AsSpan(word), CultureInfo.InvariantCulture);
}
