using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local.Rankings;

/// <summary>
/// The rivals of each ranking as they were drawn for it. A later version of the game may draw others, and who is ahead
/// must stay ahead.
/// </summary>
internal static class DrawnRivals
{
    private static readonly Table Table = new("local_rivals", new("Seed", IsNumber: false));

    public static List<Rival> Of(LocalCloud cloud, string seed, Func<List<Rival>> draw)
    {
        if (cloud.Tables.Load(Table, new(seed)) is { } row)
            return [.. row.Text("Rivals").Split('\n').Select(line => Rival.Read(line, cloud.Residents)).OfType<Rival>()];
        var rivals = draw();
        cloud.Tables.Insert(Table, new Row { ["Seed"] = seed, ["Rivals"] = string.Join('\n', rivals) });
        return rivals;
    }
}
