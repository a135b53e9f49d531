using System.Diagnostics;
using System.Text.Json;
using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Players;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Workbench.Play;

/// <summary>Plays levels through the game's own code, headless and fast.</summary>
internal sealed class PlayVerb : IVerb
{
    public string Name => "play";

    public string Usage => "--level 12 | --levels 1-2490 | --file SKETCH.txt|LEVEL.xml [--seed 7] [--count 20] "
        + "[--variant _SPL] [--player careful|casual|random]";

    public bool Run(Arguments arguments)
    {
        Func<HeadlessPlayer> player = (arguments.Text("player") ?? "careful") switch
        {
            "careful" => () => new CarefulPlayer(),
            "casual" => () => new CasualPlayer(),
            "random" => () => new RandomPlayer(),
            var other => throw new UsageException($"there is no player '{other}'"),
        };
        var (seed, count) = (arguments.Whole("seed", 1), arguments.Whole("count", 1));
        var variant = arguments.Text("variant");
        var assets = new AssetStore(ContentFolder.Find(), downloaded: null, Console.Error.WriteLine);

        if (arguments.Has("levels"))
        {
            var (first, last) = arguments.Pair("levels", '-', otherwise: default);
            var games = Enumerable.Range(first, last - first + 1).AsParallel().AsOrdered()
                .WithMergeOptions(ParallelMergeOptions.NotBuffered)
                .Select(number => Play($"{number}", number, Packaged($"{number}")));
            return games.Aggregate(true, (isWell, lines) => Print(lines) && isWell);
        }

        return arguments.Text("file") is { } file
            ? Print(Play(file, arguments.Whole("level", 1), LevelFile.TextOf(file)))
            : Print(Play(arguments.Needed("level"), arguments.Whole("level", 1), Packaged(arguments.Needed("level"))));

        string? Packaged(string level) => assets.Text($"Xmls/Levels/Level-{level}{variant}");

        IReadOnlyList<string>? Play(string name, int number, string? text)
        {
            if (text is null)
                return null;
            if (!LevelReader.TryRead(text, out var document, out var refusal))
                return [$"{name}: {refusal}"];
            foreach (var fault in LevelCheck.OutOfReach(document))
                Console.Error.WriteLine($"{name} can't be won, so the game refuses it: {fault}");
            var levels = new LevelPlayer();
            return
            [
                .. Enumerable.Range(seed, count).Select(game => Line(levels, document, name, number, game, player())),
            ];
        }
    }

    private static bool Print(IReadOnlyList<string>? lines)
    {
        foreach (var line in lines ?? [])
            Console.WriteLine(line);
        return lines is [['{', ..], ..];
    }

    private static string Line(
        LevelPlayer levels, LevelDocument document, string name, int number, int seed, HeadlessPlayer player)
    {
        var start = Stopwatch.GetTimestamp();
        var report = levels.Play(document, (ulong)seed, player.Choose, number);
        return JsonSerializer.Serialize(new
        {
            level = name,
            seed,
            won = report.IsWon,
            outcome = report.Outcome?.ToString(),
            movesLeft = report.MovesLeft,
            score = report.Score,
            stars = report.Stars,
            hash = $"{report.StateHash:x16}",
            milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds,
        });
    }
}
