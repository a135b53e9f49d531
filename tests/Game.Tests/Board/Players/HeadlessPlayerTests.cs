using Marrowbloom.Game.Board;
using Marrowbloom.Game.Board.Players;
using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Tests.Board.Players;

public sealed class HeadlessPlayerTests
{
    private static readonly LevelDocument Level = LevelSketch.Read("""
        moves    10
        colours  blue red yellow
        goals    2 red

        1111
        4646
        6161
        4664
        """);

    [Fact]
    public void The_careful_player_plays_for_the_goal_and_the_casual_one_for_the_big_group()
    {
        Assert.Equal(new(2, 2), FirstTap(new CarefulPlayer()));
        Assert.Equal(new(0, 0), FirstTap(new CasualPlayer()));
    }

    private static CellPlace? FirstTap(HeadlessPlayer player)
    {
        CellPlace? first = null;
        new LevelPlayer().Play(Level, seed: 1, level =>
        {
            first = player.Choose(level);
            return null;
        });
        return first;
    }
}
