using System.Runtime.InteropServices;
using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Players;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.Start;

public sealed class EightHostsTests
{
    [Fact]
    public void Games_on_eight_threads_share_nothing()
    {
        var results = new (int Quads, long Picture, ulong Board)[8];
        var threads = results.Select((_, i) => new Thread(() => results[i] = Play())).ToList();
        threads.ForEach(static thread => thread.Start());
        threads.ForEach(static thread => thread.Join());

        Assert.True(results[0].Quads > 50);
        Assert.All(results, result => Assert.Equal(results[0], result));
    }

    // from the start to the first question, then a whole level
    private static (int Quads, long Picture, ulong Board) Play()
    {
        var host = new GameHost();
        GameStart.Begin(host);
        host.Run(4);
        var picture = host.Draw();
        var level = LevelReader.Read(host.Assets.Text("Xmls/Levels/Level-10")!);
        var report = new LevelPlayer().Play(level, seed: 7, new CarefulPlayer().Choose);
        return (picture.QuadCount, Sum(picture), report.StateHash);
    }

    private static long Sum(DrawList picture)
    {
        var sum = 0L;
        foreach (var number in MemoryMarshal.Cast<Vertex, int>(picture.Vertices.AsSpan(0, picture.QuadCount * 4)))
            sum = sum * 31 + number;
        return sum;
    }
}
