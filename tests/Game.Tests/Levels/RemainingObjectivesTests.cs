using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Levels.Averages;
using Marrowbloom.Game.Spare.Rules;

namespace Marrowbloom.Game.Tests.Levels;

public sealed class RemainingObjectivesTests
{
    [Theory]
    [InlineData("0", "3_5", LevelDifficulty.Medium, "M-3_5")]
    [InlineData("MP-4;M-3_5", "1_2", LevelDifficulty.Medium, "MP-4;M-3_5,1_2")]
    [InlineData("M-3_5", "2", LevelDifficulty.NotDefined, "M-3_5;EM-2")]
    public void A_try_joins_those_of_its_difficulty(string old, string left, LevelDifficulty difficulty, string all) =>
        Assert.Equal(all, RemainingObjectives.SetRemainingObjectives(old, left, difficulty));

    [Theory]
    [InlineData("3_5", 1, ObjectiveMode.Mold, "3_5")]
    [InlineData("3_5;4_x;2", 3, ObjectiveMode.Regular, "3_1")]
    [InlineData(" 40%;25% ", 2, ObjectiveMode.Boss2, "32")]
    [InlineData("4;5%", 2, ObjectiveMode.Jelly, "2")]
    [InlineData("4;5", 2, ObjectiveMode.Mold, "")]
    public void Tries_are_averaged_by_the_kind_of_goal(string tries, int count, ObjectiveMode mode, string average) =>
        Assert.Equal(
            average,
            RemainingObjectives.AverageOfRemainingObjectives(
                new() { RemainingObjectives = tries, TotalLevelRetry = count }, mode));
}
