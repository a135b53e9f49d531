using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Workbench.Check;

/// <summary>Reads every level document; those that --levels names are played as well, and a line is printed for each.</summary>
internal static class Levels
{
    private static readonly string[] Forms = ["", "_SP", "_EM", "_M", "_MP", "_H", "_SPL"];

    public static IEnumerable<string> FindFaults(AssetStore assets, Arguments arguments)
    {
        var (first, last) = arguments.Pair("levels", '-', otherwise: (0, 0));
        var variant = arguments.Text("variant") ?? "";
        var played = new List<(int Number, LevelDocument Level)>();
        for (var number = 1; assets.Has(PathOf(number, "")); number++)
            foreach (var form in Forms.Where(form => assets.Has(PathOf(number, form))))
            {
                if (!LevelReader.TryRead(assets.Text(PathOf(number, form))!, out var level, out var refusal))
                    yield return $"level {number}{form}: {refusal}";
                else if (number >= first && number <= last && form == variant)
                    played.Add((number, level));
            }

        foreach (var fault in LevelJudge.Judge(played, arguments.Whole("games", 400), variant, Console.Out)) yield return fault;
    }

    private static string PathOf(int number, string form) => $"Xmls/Levels/Level-{number}{form}";
}
