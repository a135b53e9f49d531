using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches.Books;
using Marrowbloom.Workbench.Judging;

namespace Marrowbloom.Workbench.Tests.Levels;

public sealed class RoadTests
{
    [Theory]
    [InlineData("jelly, 20 blue", "jelly", "jelly, nuts", "level 502 is the third running that asks for jelly")]
    [InlineData("jelly, nuts", "nuts", "jelly, nuts", "level 502 is the third running that asks for nuts")]
    [InlineData("jelly", "jelly", "nuts")]
    [InlineData("jelly", "nuts", "jelly")]
    [InlineData("20 blue", "20 blue", "20 blue")]
    public void No_kind_of_goal_comes_three_times_running_but_colours_may(
        string first, string second, string third, params string[] faults) =>
        Assert.Equal(faults, RunsFrom(500, first, second, third));

    [Fact]
    public void The_first_section_may_ask_for_the_same_and_a_new_thing_be_practised_before_it_meets_others()
    {
        var lesson = Enumerable.Range(LevelAims.SectionLevels + 1, 100)
            .First(number => LevelAims.OfMap(number).Role == Role.NewThing);
        Assert.Empty(RunsFrom(lesson, "nuts", "nuts", "nuts", "nuts"));
        Assert.Equal([$"level {lesson + 4} is the third running that asks for nuts"],
            RunsFrom(lesson, "nuts", "nuts", "nuts", "nuts", "nuts"));
        Assert.Empty(RunsFrom(LevelAims.SectionLevels - 2, "nuts", "nuts", "nuts"));
    }

    private static IEnumerable<string> RunsFrom(int number, params string[] goals)
    {
        var quiet = Asking("20 blue");
        var road = Enumerable.Range(1, LevelAims.Sections * LevelAims.SectionLevels).ToDictionary(
            level => level, level => level >= number && level < number + goals.Length
                ? Asking(goals[level - number]) : quiet);
        return RoadCheck.Faults(road).Where(fault => fault.Contains("running"));
    }

    private static LevelDocument Asking(string goals) => new DrawnLevel(1,
        $"moves    20\ncolours  blue orange green\ngoals    {goals}\n\njjcooo\noooooo\noooooo\n").Read();
}
