namespace Marrowbloom.Game.App.Windows;

/// <summary>The window in which a new player opens the box on the map.</summary>
public interface IFreeGift;
