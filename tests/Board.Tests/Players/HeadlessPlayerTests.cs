using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Players;
using Marrowbloom.Board.Sketches;

namespace Marrowbloom.Board.Tests.Players;

public sealed class HeadlessPlayerTests
{
    private static readonly LevelDocument Level = LevelSketch.Read("""
        moves    10
        colours  blue red yellow
        goals    20 red

        11111
        46464
        64346
        46644
        """);

    [Fact]
    public void The_careful_player_builds_a_power_where_the_casual_one_takes_what_is_asked_for()
    {
        Assert.Equal(0, FirstTap(new CarefulPlayer())?.Row);
        Assert.Equal(new(3, 1), FirstTap(new CasualPlayer()));
    }

    [Fact]
    public void The_careful_player_saves_the_group_beside_a_shut_oven_for_the_move_in_which_it_is_open()
    {
        var level = LevelSketch.Read("""
            moves    10
            colours  blue red yellow
            goals    ovens
            legend   S oven

            11146
            1S414
            46166
            """);

        Assert.Equal(new(0, 0), FirstTap(new CasualPlayer(), level));
        Assert.Equal(new(2, 3), FirstTap(new CarefulPlayer(), level));
    }

    [Fact]
    public void The_careful_player_moves_the_column_beside_the_last_thing_when_no_tap_reaches_it()
    {
        var level = LevelSketch.Read("""
            moves    10
            colours  blue red yellow
            goals    nuts

            14616
            1646c
            41641
            64164
            41461
            """);

        Assert.Equal(new(0, 0), FirstTap(new CasualPlayer(), level));
        Assert.Equal(new(3, 3), FirstTap(new CarefulPlayer(), level));
    }

    private static CellPlace? FirstTap(HeadlessPlayer player, LevelDocument? document = null)
    {
        CellPlace? first = null;
        new LevelPlayer().Play(document ?? Level, seed: 1, level =>
        {
            first = player.Choose(level);
            return null;
        });
        return first;
    }
}
