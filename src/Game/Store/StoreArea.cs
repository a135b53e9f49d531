using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Store.Gifts;
using Marrowbloom.Game.Store.Lives;

namespace Marrowbloom.Game.Store;

/// <summary>Where coins and lives come from.</summary>
internal sealed class StoreArea : Area
{
    public override void AddWindows(StackManager stack)
    {
        stack.Register<FreeGiftRewardPopup>(FreeGiftRewardPopup.ScreenName);
        stack.Register<LifeScreen>(LifeScreen.ScreenName);
        stack.Register<ShopScreen>(ShopScreen.ScreenName);
    }
}
