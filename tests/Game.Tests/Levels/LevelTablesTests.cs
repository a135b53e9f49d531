using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.Cloud.Content.NewLevels;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Levels.Symbols;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Spare.Rules;
using Marrowbloom.Game.Start;
using static Marrowbloom.Game.Levels.LevelDifficulty;

namespace Marrowbloom.Game.Tests.Levels;

public sealed class LevelTablesTests : IDisposable
{
    private readonly string _content = Directory.CreateTempSubdirectory("tables").FullName;

    public LevelTablesTests()
    {
        var levels = new OwnLevels(_content)
            .Write("LevelDifficulties.txt", "Hard 12,49,70,74\nMediumPlus 30,45,47,65\nMedium 25,31\n")
            .Draw("Level-1_SPL", "moves 10\n\no");
        var host = new GameHost(new HostOptions { Assets = levels.Assets() });
        GameStart.Prepare(host, [new("DevelopmentBuild", "true")]);
    }

    public void Dispose() => Directory.Delete(_content, recursive: true);

    [Fact]
    public void A_section_lists_its_own_harder_levels() => Assert.Equal(
        [(45, MediumPlus), (47, MediumPlus), (49, Hard)], LevelDifficultiesGetter.Instance.GetEpisodeDifficulty(2));

    [Theory]
    [InlineData(1, 99, "12;99")]
    [InlineData(1, 12, "")]
    [InlineData(2, 99, "49;99")]
    [InlineData(3, 40, "40;65;70;74")]
    public void Hard_levels_are_picked_apart_where_a_section_has_none(int section, int known, string picked)
    {
        var hard = LevelDifficultiesGetter.Instance.HardLevelDataFromList;
        hard.Clear();
        hard.Add(known);
        SetHardLevelData.GetHardLevelData(section);

        Assert.Equal(picked, LevelPreferences.GetHardLevelList.Value);
    }

    [Fact]
    public void A_downloaded_episode_adds_its_rows_while_a_downloaded_level_is_the_current_one()
    {
        Assert.Same(UpdateManager.Instance.EpisodeDetails, LevelPlan.Instance.RuntimeEpisodes);
        LevelPlan.Instance.RuntimeEpisodes =
        [
            new RuntimeEpisodeDetails(84, "", [], [], [], [])
            {
                LevelDifficultiesData = [new([2500, 2521], Hard), new([2491], Medium), new([2495], MediumPlus)],
                Levelsymbols = [new([2500, 2521], LevelSymbol.Jam, [2500]), new([2491], LevelSymbol.Bird, [])],
            },
        ];
        var (difficulties, symbols) = (LevelDifficultiesGetter.Instance, LevelSymbolGetter.Instance);
        Assert.Empty(difficulties.GetEpisodeDifficulty(84));
        Assert.Empty(symbols.GetLevelSymbolsForEpisode(84));

        UserProfile.CurrentLevel = 2491;
        Assert.Equal([(2495, MediumPlus), (2500, Hard)], difficulties.GetEpisodeDifficulty(84));
        Assert.Equal(
            [new(2491, LevelSymbol.Bird, false), new(2500, LevelSymbol.Jam, true)],
            symbols.GetLevelSymbolsForEpisode(84));
        Assert.Empty(symbols.GetLevelSymbolsForEpisode(85));
    }

    // from Easy to Special; "!" marks where that form alone is looked for
    [Fact]
    public void Each_shift_leads_where_its_players_belong()
    {
        (DifficultyShift Shift, string Row)[] shifts =
        [
            (DifficultyShift.GetHigherDifficulty, "2! 3! 4! 5! 5! 6"),
            (DifficultyShift.GetAlternateLeveltype, "1 6 2 3 4 6"),
            (DifficultyShift.GetPoorUserLeveltype, "1 2! 3! 4! 4 6"),
            (DifficultyShift.GetAverageUserLeveltype, "1 3! 3! 4! 5! 6"),
            (DifficultyShift.GetGoodUserLeveltype, "1 3! 4! 5! 5! 6"),
            (DifficultyShift.GetExpertUserLeveltype, "1 3! 4! 5! 5! 6"),
        ];
        Assert.All(shifts, one => Assert.Equal(one.Row, string.Join(' ', Enum.GetValues<LevelDifficulty>()[..^1]
            .Select(one.Shift.Of).Select(to => $"{(int)to.Difficulty}{(to.OnlyThisForm ? "!" : "")}"))));
    }

    [Fact]
    public void Hours_count_from_a_levels_start_and_without_one_from_the_earliest_date()
    {
        var start = GameHost.Current.Clock.Utc.AddMinutes(-90);
        Assert.Equal(1.5, LevelAverageRetryController.GetHoursDifferenceFromStartTime(start), 3);
        Assert.True(LevelAverageRetryController.GetHoursDifferenceFromStartTime(null) > 2000 * 365 * 24);
    }

    [Fact]
    public void A_developer_meets_the_special_form_at_every_second_try()
    {
        string[] read = [.. Enumerable.Range(0, 3).Select(_ => LevelLoader.ReadLevel(1)!.LevelType)];
        Assert.Equal(["EasyMedium", "Special", "EasyMedium"], read);
    }

    [Fact]
    public void Every_level_has_the_symbol_of_its_goals()
    {
        var symbols = LevelSymbolGetter.Instance.GetLevelSymbolsForEpisode(1);
        var birds = symbols.First(level => level.LevelSymbol == LevelSymbol.Bird).Level;

        Assert.Equal(Enumerable.Range(1, UserProfile.TotalLevels), symbols.Select(level => level.Level));
        Assert.Contains(GoalSlot.Of(LevelLoader.ReadOfMainMap(birds)!), goal => goal.Kind.Word == "birds");
        Assert.Same(symbols, LevelSymbolGetter.Instance.GetLevelSymbolsForEpisode(1));
    }

    [Fact]
    public void No_two_goals_show_the_same_picture()
    {
        var goals = Enumerable.Range(1, UserProfile.TotalLevels)
            .SelectMany(level => GoalSlot.Of(LevelLoader.ReadOfMainMap(level)!))
            .Select(goal => (goal.Icon, goal.Kind)).Distinct();
        Assert.All(goals.CountBy(goal => goal.Icon), icon => Assert.Equal(1, icon.Value));
    }
}
