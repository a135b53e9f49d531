namespace Marrowbloom.Game.Tests.Board;

/// <summary>What powers clear, alone, in chains and together, and what it scores.</summary>
public sealed class PowerTests
{
    // no two of a colour touch, so that only powers clear anything
    private static readonly string[] Checks = [.. Enumerable.Range(0, 9).Select(row => row % 2 == 0 ? "123456123" : "456123456")];

    [Theory]
    [InlineData("V44", "44", 9, 635)]
    [InlineData("B88", "88", 4, 1060)]
    [InlineData("B44", "44", 9, 1135)]
    [InlineData("V44 H24", "44", 17, 1255)]
    [InlineData("V44 H45", "44", 17, 1505)]
    [InlineData("V44 V45", "44", 17, 1505)]
    [InlineData("H40 V41 H42", "40", 16, 2000 + 1250 + 16 * 15)]
    [InlineData("V44 B45", "44", 45, 2000 + 45 * 15)]
    [InlineData("B44 B45", "44", 41, 2250 + 41 * 15)]
    [InlineData("B44 H45 V46", "46", 44, 2000 + 2000 + 44 * 15)]
    public void Powers_clear_their_cells_once(string powers, string tap, int cleared, int score)
    {
        var rows = Checks.Select(row => row.ToCharArray()).ToArray();
        foreach (var power in powers.Split(' '))
            rows[power[1] - '0'][power[2] - '0'] = power[0];
        var view = new SeenNews();
        var level = TestLevel.Open(string.Join('\n', rows.Select(row => new string(row))), view: view);
        Assert.True(level.Tap(tap[0] - '0', tap[1] - '0'));

        Assert.Equal(cleared, view.Cleared.Count);
        Assert.Equal(cleared, view.Cleared.Distinct().Count());
        Assert.Equal(score, level.Score);
        Assert.Equal(29, level.Level.MoveCount);
    }

    [Fact]
    public void A_rainbow_clears_its_colour()
    {
        var view = new SeenNews();
        var level = TestLevel.Open("R3242\n31424\n24313", "R3242\n31424\n24313", view: view, seed: 3);
        var colour = level.Cell(0, 0).Piece!.Colour;
        var same = level.Level.Grid.Cells.Count(cell => cell.Piece is { IsPlain: true } piece && piece.Colour == colour);
        level.Tap(0, 0);
        Assert.Equal(same + 1, view.Cleared.Count);
        Assert.Equal(1500 + 15 * (same + 1), level.Score);
    }
}
