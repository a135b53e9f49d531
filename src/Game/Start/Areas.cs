using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Content;
using Marrowbloom.Game.Creator;
using Marrowbloom.Game.Events;
using Marrowbloom.Game.Events.Gifts;
using Marrowbloom.Game.Events.LevelTournaments;
using Marrowbloom.Game.Events.Special;
using Marrowbloom.Game.Events.Trophies;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens;
using Marrowbloom.Game.Screens.Accounts;
using Marrowbloom.Game.Screens.Development;
using Marrowbloom.Game.Screens.OwnSounds;
using Marrowbloom.Game.Social;
using Marrowbloom.Game.Store;
using Marrowbloom.Game.Store.Adverts;
using Marrowbloom.Game.Store.Daily;
using Marrowbloom.Game.Store.OtherGames;
using Marrowbloom.Game.Tournaments;
using Marrowbloom.Game.Tournaments.Leaderboard;
using Marrowbloom.Game.Tournaments.Prize;
using Marrowbloom.Game.Tournaments.Slot;
using Marrowbloom.Game.Tutorials;

namespace Marrowbloom.Game.Start;

/// <summary>The areas of the game from the ground up: each may use those before it.</summary>
internal static class Areas
{
    public static Area[] All(KeyManager? keys) =>
    [
        new AppArea(keys),
        new ProfileArea(),
        new LevelsArea(),
        new CloudArea(),
        new ContentArea(),
        new ScreensArea(),
        new AccountsArea(),
        new DevelopmentArea(),
        new OwnSoundsArea(),
        new MapArea(),
        new FreeGoodsArea(),
        new ShopArea(),
        new AdvertsArea(),
        new DailyArea(),
        new OtherGamesArea(),
        new EventsArea(),
        new LevelTournamentsArea(),
        new GiftsArea(),
        new TrophiesArea(),
        new SpecialEventArea(),
        new SlotArea(),
        new GameOnArea(),
        new TournamentsArea(),
        new LeaderBoardArea(),
        new SocialArea(),
        new TutorialsArea(),
        new CreatorArea(),
    ];
}
