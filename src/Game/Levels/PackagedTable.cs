using System.Globalization;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Game.Levels;

/// <summary>
/// The tables that the build writes beside the levels. A line is a name and its levels: "Hard 12,49".
/// </summary>
internal static class PackagedTable
{
    public static IEnumerable<(string Name, int[] Levels)> Rows(string table) => Rows(GameHost.Current.Assets, table);

    public static IEnumerable<(string Name, int[] Levels)> Rows(AssetStore assets, string table) =>
        from line in (assets.Text($"Xmls/Levels/{table}") ?? "").Split('\n')
        let cells = line.Split(' ')
        where cells.Length == 2
        select (cells[0], Array.ConvertAll(cells[1].Split(','), text => int.Parse(text, CultureInfo.InvariantCulture)));
}
