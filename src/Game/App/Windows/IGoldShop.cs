namespace Marrowbloom.Game.App.Windows;

/// <summary>The shop that sells packs of boosters for coins.</summary>
public interface IGoldShop : ISellingWindow
{
    /// <summary>The window from which the player came.</summary>
    string LastScreen { set; }
}
