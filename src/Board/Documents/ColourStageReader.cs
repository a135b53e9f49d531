/*
 * Turns "ColorToDisplay" into stages whose odds are arrays of one length, indexed by colour number
 * minus 1. Read chooses the form by the settings present and hands it to one of two helpers, then
 * checks the bounds of whatever stages come back.
 */
using System.Globalization;

namespace Marrowbloom.Board.Documents;

/// <summary>Reads the colour odds: one table for the whole level, or one for each stretch of moves.</summary>
internal static class ColourStageReader
{
    private const int Colours = 7;
    private const int LastMove = 9999;

    public static IReadOnlyList<ColourStage> Read(LevelSettings settings)
    {
        if (!settings.Has("ColorToDisplay"))
            return [];
        var odds = settings.Group("ColorToDisplay");
        // The pair "ColorNo" and "ColorProb" wins over "Probability"; with neither, the list is
        // empty, as it is without the setting.
        var stages = odds.Has("ColorNo") && odds.Has("ColorProb") ? [ReadOnlyStage(odds)]
            : odds.Has("Probability") ? ReadStages(odds) : [];

        // colours are drawn from a bag that holds a whole stage: it must fit into memory
        if (stages.Any(stage => stage.EndMove is < 0 or > LastMove || stage.Odds.Any(share => share > 100)))
            throw new LevelRefusedException(
                $"\"ColorToDisplay\" goes beyond 100 %, before the first move or beyond move {LastMove}");
        return stages;
    }

    private static ColourStage ReadOnlyStage(LevelSettings odds)
    {
        var listed = odds.Items("ColorNo");
        var shares = odds.Wholes("ColorProb");
        var stage = new int[Colours];
        var next = 0;
        // Shares go to the listed colours in ascending order, whatever order "ColorNo" has: 5 and
        // 2 with shares 70 and 30 give colour 2 the 70. Surplus shares are ignored.
        for (var colour = 1; colour <= Colours; colour++)
        {
            if (!listed.Contains(colour.ToString(CultureInfo.InvariantCulture)))
                continue;
            if (next == shares.Length)
                throw new LevelRefusedException("\"ColorProb\" has fewer shares than \"ColorNo\" has colours");
            stage[colour - 1] = shares[next++];
        }
        return new(0, stage);
    }

    private static ColourStage[] ReadStages(LevelSettings odds)
    {
        var ends = odds.Wholes("ProbCount");
        var tables = odds.All("Probability").Select(text => LevelSettings.Wholes("Probability", text)).ToArray();
        if (tables.Length > ends.Length)
            throw new LevelRefusedException($"\"ProbCount\" ends {ends.Length} stages, but {tables.Length} are told");
        if (tables.Any(table => table.Length > Colours))
            throw new LevelRefusedException($"\"Probability\" names more than {Colours} colours");
        // Each end makes a stage, all zeros if it has no table; a short table is padded, so 60, 40
        // becomes 60, 40, 0, 0, 0, 0, 0.
        return [.. ends.Select((end, i) =>
            new ColourStage(end, [.. (i < tables.Length ? tables[i] : []).Concat(new int[Colours]).Take(Colours)]))];
    }
}
