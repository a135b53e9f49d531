namespace Marrowbloom.Game.App.Windows;

/// <summary>
/// A window of a visit to the shop: one that sells, or tells how a purchase went. A level stays paused below it, and
/// whoever sent the player there comes back after the last of them.
/// </summary>
public interface ISellingWindow;
