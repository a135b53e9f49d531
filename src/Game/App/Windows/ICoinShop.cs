namespace Marrowbloom.Game.App.Windows;

/// <summary>The window that <see cref="StackManager.OpenCoinShopScreen"/> opens.</summary>
public interface ICoinShop : ISellingWindow
{
    /// <summary>The window from which the player came, and to which the shop leads back.</summary>
    string LastScreen { set; }
}
