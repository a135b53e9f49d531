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

    public string Usage => "--level 12 | --file SKETCH.txt|LEVEL.xml [--seed 7] [--count 20] [--variant _SPL] [--player careful|casual|random]";

    public bool Run(Arguments arguments)
    {
        var level = arguments.Text("file") is { } file ? LevelFile.TextOf(file)
            : new AssetStore(ContentFolder.Find(), downloaded: null, Console.Error.WriteLine)
                .Text($"Xmls/Levels/Level-{arguments.Needed("level")}{arguments.Text("variant")}");
        if (level is null) return false;
        if (!LevelReader.TryRead(level, out var document, out var refusal))
        {
            Console.WriteLine(refusal);
            return false;
        }

        Func<HeadlessPlayer> player = (arguments.Text("player") ?? "careful") switch
        {
            "careful" => () => new CarefulPlayer(),
            "casual" => () => new CasualPlayer(),
            "random" => () => new RandomPlayer(),
            var other => throw new UsageException($"there is no player '{other}'"),
        };
        var seed = arguments.Whole("seed", 1);
        var levels = new LevelPlayer();
        for (var game = 0; game < arguments.Whole("count", 1); game++)
        {
            var start = Stopwatch.GetTimestamp();
            var report = levels.Play(document, (ulong)(seed + game), player().Choose, arguments.Whole("level", 1));
            Console.WriteLine(JsonSerializer.Serialize(new
            {
                level = arguments.Text("level") ?? arguments.Text("file"),
                seed = seed + game,
                won = report.IsWon,
                outcome = report.Outcome?.ToString(),
                movesLeft = report.MovesLeft,
                score = report.Score,
                stars = report.Stars,
                hash = $"{report.StateHash:x16}",
                milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds,
            }));
        }

        return true;
    }
}
