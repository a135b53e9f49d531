using Marrowbloom.Board.Documents;
using Marrowbloom.Game.Screens.LevelWon;
using Marrowbloom.Workbench.Growing.Design;
using Marrowbloom.Workbench.Growing.Planning;
using Marrowbloom.Workbench.Judging;

namespace Marrowbloom.Workbench.Tests.Levels;

public sealed class WaveTests
{
    private static readonly (int Number, Role Role)[] Road = [.. Enumerable
        .Range(1, LevelAims.Sections * LevelAims.SectionLevels).Select(number => (number, Wave.RoleOf(number)))];

    private static readonly int[] Hard =
        [.. Road.Where(level => level.Role == Role.Hard).Select(level => level.Number)];

    [Fact]
    public void Every_ten_has_its_hard_level_and_its_rests_but_no_digit_tells_where()
    {
        Assert.All(Road.Skip(30).Chunk(10), ten =>
        {
            foreach (var role in (Role[])[Role.Hard, Role.Rest, Role.GiftRest, Role.Easy])
                Assert.Single(ten, level => level.Role == role);
        });
        Assert.All(Hard.CountBy(number => number % 10),
            digit => Assert.InRange(digit.Value, 10, 50));
    }

    [Fact]
    public void A_rest_follows_a_hard_level_which_keeps_clear_of_the_last_one_and_of_a_question()
    {
        Assert.All(Hard, number => Assert.True(Wave.RoleOf(number + 1) is Role.Rest or Role.GiftRest, $"{number}"));
        Assert.All(Hard.Zip(Hard.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 5, 18));
        Assert.Empty(Hard.Intersect(LevelPrompts.Rating));
    }

    [Fact]
    public void What_joins_the_planned_road_takes_three_normal_levels_and_nobodys_picture_or_meeting()
    {
        var designs = new Designs(Sources.Levels());
        var late = designs.Cast.Where(actor => LevelAims.IsLate(actor.From))
            .SelectMany(actor => Enumerable.Range(actor.From, 1 + LevelAims.LevelsAlone)).ToList();
        var planned = new Schedule(designs, new Dictionary<int, LevelDocument>(), seed: 1).Road()
            .ToDictionary(level => level.Aim.Number, level => level.Briefs);
        Assert.NotEmpty(late);
        Assert.All(late, number =>
        {
            Assert.Equal(Role.Normal, Wave.PlannedRoleOf(number));
            Assert.False(LevelAims.IsMeeting(number), $"{number}");
            Assert.All(planned[number], brief => Assert.Null(brief.Idea));
        });
    }
}
