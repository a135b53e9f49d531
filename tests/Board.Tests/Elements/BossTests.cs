using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Bosses;
using Marrowbloom.Board.Sketches;

namespace Marrowbloom.Board.Tests.Elements;

public sealed class BossTests
{
    [Theory]
    [InlineData(1, 0, 0.7)]
    [InlineData(3, 0, 1.7)]
    [InlineData(1, 4, 0)]
    public void His_turn_takes_time_and_changes_nothing_unless_he_is_dizzy(int boss, int dizziness, double longer)
    {
        var level = TestLevel.Draw(Sketch(boss, "set BossAttackInterval 3"));
        level.Level.Crew<BossCrew>().Boss.Dizziness = dizziness;
        var seconds = Enumerable.Range(0, 3).Select(_ =>
        {
            var start = level.Host.Clock.Game;
            level.Clear((0, 0), (0, 1));
            return level.Host.Clock.Game - start;
        }).ToList();

        Assert.Equal(longer, seconds[2] - seconds[1], 0.1);
        Assert.Single(level.Level.Elements.All);
    }

    [Theory]
    [InlineData(1, 2, "double-walnut on jelly", 4, 9)]
    [InlineData(1, 22, "block 5", 0, 0)]
    [InlineData(2, 21, "double-tin", 5, 5)]
    [InlineData(3, 24, "block 4", 5, 5)]
    public void An_attack_that_is_allowed_lays_its_cover_once(int boss, int attack, string word, int least, int most)
    {
        var level = TestLevel.Draw(
            Sketch(boss, $"set BossAttackInterval 1\nset bossAttacksList {attack}\nset bossAttacksListProb 5"));
        var crew = level.Level.Crew<BossCrew>();
        crew.BossThrowCrystlePowerFlag = true;
        level.Clear((0, 0), (0, 1));

        Assert.InRange(level.Level.Elements.All.Count(one => one.Form.Word == word), least, most);
        Assert.False(crew.BossThrowCrystlePowerFlag);
    }

    [Fact]
    public void In_a_lesson_he_throws_boxes_out_of_turn()
    {
        var level = TestLevel.Draw(
            Sketch(2, "set BossAttackInterval 9\nset bossAttacksList 21\nset bossAttacksListProb 3"));
        var crew = level.Level.Crew<BossCrew>();
        crew.IsShownInLesson = crew.BossThrowCrystlePowerFlag = true;
        level.Clear((0, 0), (0, 1));

        Assert.Equal(["boss", "box", "box", "box"], level.Level.Elements.All.Select(one => one.Form.Word));
    }

    [Fact]
    public void His_level_is_read_but_cannot_be_won()
    {
        Assert.Contains(
            "boss", Assert.Single(LevelCheck.OutOfReach(LevelSketch.Read(Sketch(2, "set BossAttackInterval 3")))));
        Assert.Contains(
            "BossAttackInterval", Assert.Throws<LevelRefusedException>(() => LevelSketch.Read(Sketch(2, ""))).Message);
    }

    private static string Sketch(int boss, string lines) =>
        $"goals boss\nset boss{boss}HealthCount 20\n{lines}\n\n{TestLevel.Plain(6, 6)}";
}
