using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map.EpisodeEnd;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tests.Screens;

namespace Marrowbloom.Game.Tests.Map;

public sealed class EpisodeEndTests
{
    private readonly MapGame _game = new(45);

    [Theory]
    [InlineData(100, TreasureType.Silver, "20:00:00", 120)]
    [InlineData(24, TreasureType.Gold, "48:00:00", 72)]
    [InlineData(null, TreasureType.Gold, "72:00:00", 72)]
    public void The_best_chest_with_time_left_is_chosen_and_runs_out(
        int? hoursAgo, TreasureType chest, string time, int hours)
    {
        EpisodePreferences.StartTime(1).Value =
            hoursAgo is { } ago ? StoredMoment.Write(_game.Host.Clock.Utc.AddHours(-ago)) : "no moment";
        var window = StackManager.Instance.SpawnUIScreen<EpisodeRewardManager>()!;
        Assert.True(_game.Host.Says(time));
        _game.Host.Run(1);
        var gold = _game.Host.View.ToPixels(
            window.Object.All<GatedButton>().First(button => button.Size.X == 150).WorldPosition);
        _game.Host.Tap(gold.X, gold.Y);
        _game.Host.Run(0.2);
        Assert.Equal(chest, window.RewardDataToDisplay!.RewardType);
        Assert.True(_game.Host.Gate.IsOpen);

        _game.Host.Away((hours - (hoursAgo ?? 0)) * 3600 - 5);
        _game.Host.Run(6);
        Assert.Equal(hours, EpisodePreferences.FinishedHours(1).Value);
        Assert.Equal(chest + 1, EpisodeCompleteReward.Packaged.GetRewardsOnEpisodeCompletion(1)!.RewardType);
    }

    [Fact]
    public void Without_a_table_the_chests_window_is_empty_and_closes()
    {
        var window = StackManager.Instance.SpawnUIScreen<EpisodeRewardManager>(chests => chests.RewardsDetails = null)!;
        _game.Host.Run(1);
        Assert.Null(window.RewardDataToDisplay);
        window.StartCatRabbitRewardPointing();
        _game.Host.TapPicture("ui/round-close");
        Assert.True(_game.Host.RunUntil(() => !window.IsOpen, 1));
    }

    [Fact]
    public void A_new_episode_fades_the_music_out_for_its_jingle_and_then_the_frame_travels()
    {
        _game.Arrive().AfterUnlockRewardsCollected();
        Assert.Equal(EpisodeUnlock.ScreenName, MapGame.Top);
        var music = _game.Host.Sound.Music;
        _game.Host.Run(0.1);
        Assert.True(music.IsPlaying);
        Assert.InRange(music.Volume, 0.01, 0.6);
        _game.Host.Run(0.15);
        Assert.True(music.IsPaused);
        _game.Host.Run(_game.Host.Sound.Find("episodeUnlockSound")!.Length);
        Assert.Equal((true, 1), (music.IsPlaying, music.Volume));

        _game.Host.Back();
        Assert.Equal(_game.Frame.StandBeside(44), _game.Frame.Position);
        _game.Host.Run(6);
        Assert.Equal(_game.Frame.StandBeside(45), _game.Frame.Position);
        Assert.True(StackManager.Instance.EpisodeData.ShowTreasureAnim);

        StackManager.Instance.SpawnUIScreen<EpisodeRewardManager>()!.Close();
        _game.Host.Run(4.1);
        Assert.False(StackManager.Instance.EpisodeData.ShowTreasureAnim);
    }
}
