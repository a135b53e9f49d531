using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Tests;

/// <summary>What one tap does: groups, the powers they leave, points and moves.</summary>
public sealed class TapTests
{
    [Fact]
    public void A_group_of_four_scores_sixty_and_costs_a_move()
    {
        var level = TestLevel.Open("""
            123
            144
            244
            """);
        var (four, above) = (level.Cell(2, 1).Piece, level.Cell(0, 1).Piece);
        Assert.True(level.Tap(1, 1));

        Assert.Equal(60, level.Score);
        Assert.Equal(29, level.Level.MoveCount);
        Assert.Same(above, level.Cell(2, 1).Piece);
        Assert.DoesNotContain(level.Level.Grid.Cells, cell => cell.Piece is null || cell.Piece == four);
    }

    [Fact]
    public void The_moves_that_are_shown_fall_when_a_group_is_cleared_and_with_the_tap_on_a_lone_power()
    {
        var view = new SeenNews();
        var level = TestLevel.Open("11111\n23456", view: view);
        level.Level.Input.Tap(new(0, 0));
        Assert.Empty(view.Of("moves left"));
        level.Rest();
        Assert.Equal(["29 moves left"], view.Of("moves left"));

        level.Level.Input.Tap(new(0, 0));
        Assert.Equal(["29 moves left", "28 moves left"], view.Of("moves left"));
    }

    [Fact]
    public void The_moves_that_are_shown_rise_again_if_the_tap_was_free()
    {
        var view = new SeenNews();
        var level = TestLevel.Open("12", view: view);
        level.Level.Run(level.Level.Flow.Play(Nothing(), countsAtOnce: true));
        level.Host.Run(1);
        Assert.Equal(["29 moves left", "30 moves left"], view.Of("moves left"));
        Assert.Equal(30, level.Level.MoveCount);

        static IEnumerator<Wait> Nothing()
        {
            yield break;
        }
    }

    [Fact]
    public void A_lone_piece_shakes_and_nothing_is_counted()
    {
        var view = new SeenNews();
        var level = TestLevel.Open("1233", view: view);
        Assert.False(level.Tap(0, 1));
        Assert.Equal(["(0, 1) refuses"], view.Of("refuses"));
        Assert.Equal((0, 30), (level.Score, level.Level.MoveCount));
    }

    [Theory]
    [InlineData("11111 23456", 0, 0, 75, PowerKind.VerticalRocket)]
    [InlineData("11111 23456", 0, 1, 75, PowerKind.HorizontalRocket)]
    [InlineData("11111 21456", 1, 1, 90, PowerKind.HorizontalRocket)]
    [InlineData("11111 11345", 1, 1, 105, PowerKind.Bomb)]
    [InlineData("11111 11134", 0, 4, 120, PowerKind.Bomb)]
    [InlineData("11111 11112", 0, 4, 135, PowerKind.Rainbow)]
    public void A_large_group_leaves_the_power_that_its_badge_promised(
        string rows, int row, int column, int score, PowerKind power)
    {
        var level = TestLevel.Open(rows.Replace(' ', '\n'));
        var badges = new PowerKind[10];
        level.Level.Groups.SetBadgeOnCandy(badges);
        var tapped = level.Cell(row, column);
        Assert.Equal(power, badges[tapped.Index]);

        var piece = tapped.Piece!;
        level.Tap(row, column);
        Assert.Equal(power, piece.Power);
        Assert.Equal(PieceColour.Blue, piece.Colour);
        Assert.Equal(score, level.Score);
        Assert.Contains(level.Level.Grid.Cells, cell => cell.Piece == piece && cell.Column == column);
    }
}
