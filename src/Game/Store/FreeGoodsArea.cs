using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Store.Gifts;
using Marrowbloom.Game.Store.Lives;
using Marrowbloom.Game.Store.Quests;

namespace Marrowbloom.Game.Store;

/// <summary>Where coins and lives come from without money.</summary>
internal sealed class FreeGoodsArea : Area
{
    public override IEnumerable<WindowSample> Samples =>
    [
        new(FreeGiftRewardPopup.ScreenName) { Seconds = 5 },
        new WindowSample<QuestRewardSuccess>(
            QuestRewardSuccess.ScreenName, quest => quest.Rewards = [new(GameRewardType.Hammer, 2)]),
        new WindowSample<QuestRewardSuccess>(
            QuestRewardSuccess.ScreenName, quest => quest.Rewards = [new(GameRewardType.Coin, 20)])
        { Look = "coins", Seconds = 1.4 },
        new(LifeScreen.ScreenName) { Before = () => LifeController.Instance.ReduceLife(LifeController.MaxLivesCount) },
        new(LifeScreen.ScreenName) { Look = "endless", Before = () => LifeController.Instance.StartInfiniteTimer(1e9) },
    ];

    public override void AddWindows(StackManager stack)
    {
        stack.Register<FreeGiftRewardPopup>();
        stack.Register<FullLifeScreen>();
        stack.Register<QuestRewardSuccess>();
        stack.Register<LifeScreen>();
    }

    public override void TakePlaces(GameObject managers)
    {
        var map = MapPlaces.Instance;
        map.Things.Add(FreeGiftBox.Put);
        map.BeforeTravel.AddAtOnce(FreeGiftBox.Announce);
        map.AfterTravel.Add(FreeGiftBox.OpenIfReached);
    }
}
