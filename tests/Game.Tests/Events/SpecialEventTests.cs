using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Events.Special;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Tests.Screens;

namespace Marrowbloom.Game.Tests.Events;

public sealed class SpecialEventTests
{
    private static readonly VerificationDetails Awake = new("CurrentSpecialEvent", "Easter2019");

    [Fact]
    public void All_thirty_levels_lead_to_a_chest_that_opens_once()
    {
        using var game = new EventGame(EventGame.FiveBegin, 12, Awake);
        Enter(game);
        var coins = UserProfile.CoinBalance;
        game.Choose();
        for (var level = 1; level < 30; level++)
        {
            game.Win();
            game.Answer("LevelComplete", "Next");
        }

        game.Win();
        game.Await("LevelComplete");
        game.Host.Back();
        game.Await(() => game.Top == "SpecialEvent_Episode_Complete");
        game.Run(0.1);
        game.Kill();
        Enter(game);
        game.Run(10);
        Assert.Equal((EpisodeScreen.ScreenName, coins + 100, 12),
            (game.Top, UserProfile.CoinBalance, UserProfile.LastUnlokedLevel));
        Assert.Equal(0, UserProfile.GetLevelData(12)!.LevelScore);
    }

    [Fact]
    public void It_is_locked_up_to_level_10_and_the_back_key_leads_to_the_main_map()
    {
        using var game = new EventGame(EventGame.FiveBegin, 10, Awake);
        Enter(game);
        game.Answer("SpecialEvent_Locked", "OK");
        game.Await(EpisodeScreen.ScreenName);
        game.Host.Back();
        Assert.Equal((EpisodeScreen.ScreenName, true), (game.Top, UserProfile.IsMainMap));
    }

    [Fact]
    public void The_way_out_in_its_gear_leads_to_the_main_map_too()
    {
        using var game = new EventGame(EventGame.FiveBegin, 12, Awake);
        Enter(game);
        game.Run(4);
        Assert.False(UserProfile.IsMainMap);
        game.Host.TapPicture("ui/round-settings");
        game.Run(0.7);
        game.Host.TapPicture("icons/quit");
        game.Run(1);
        Assert.Equal((EpisodeScreen.ScreenName, true), (game.Top, UserProfile.IsMainMap));
    }

    [Fact]
    public void Its_own_map_has_its_sale_too()
    {
        using var game = new EventGame(EventGame.FiveBegin, 12, Awake);
        Enter(game);
        game.Run(4);
        Assert.False(UserProfile.IsMainMap);
        game.Host.TapPicture("icons/small-sale");
        game.Await("ThemeSale_Multiple");
    }

    [Fact]
    public void As_packaged_it_has_no_button()
    {
        using var game = new EventGame(EventGame.FiveBegin, 12);
        game.OpenMap();
        game.Run(4);
        game.Await(EpisodeScreen.ScreenName);
        Assert.Equal(0, game.Host.Count(SmallPicture.Of(SpecialEvent.Badge)));
    }

    private static void Enter(EventGame game)
    {
        game.OpenMap();
        game.Run(4);
        game.Await(EpisodeScreen.ScreenName);
        game.Host.TapPicture(SmallPicture.Of(SpecialEvent.Badge));
        game.Run(1);
    }
}
