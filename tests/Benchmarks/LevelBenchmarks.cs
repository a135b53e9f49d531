using BenchmarkDotNet.Attributes;
using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Players;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Benchmarks;

/// <summary>What a level costs without its picture: reading it, setting up its board, playing it to its end.</summary>
[MemoryDiagnoser]
public class LevelBenchmarks
{
    private string _text = "";
    private LevelDocument _document = null!;

    [Params(1, 20)]
    public int Level { get; set; }

    [GlobalSetup]
    public void ReadOnce()
    {
        _text = new AssetStore(ContentFolder.Find(), downloaded: null, Console.Error.WriteLine)
            .Text($"Xmls/Levels/Level-{Level}")!;
        _document = LevelReader.Read(_text);
    }

    [Benchmark]
    public LevelDocument Read() => LevelReader.Read(_text);

    [Benchmark]
    public GamePlay Open()
    {
        var level = new GameObject(new GameHost().Root).Add(new GamePlay(_document, seed: 1));
        level.SetGamePlay();
        return level;
    }

    [Benchmark]
    public int Play() => new LevelPlayer().Play(_document, seed: 1, new CasualPlayer().Choose).MovesMade;
}
