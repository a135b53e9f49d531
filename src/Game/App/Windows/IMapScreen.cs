namespace Marrowbloom.Game.App.Windows;

/// <summary>The level map, to which the level's windows lead back.</summary>
public interface IMapScreen;
