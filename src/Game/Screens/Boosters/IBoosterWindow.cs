namespace Marrowbloom.Game.Screens.Boosters;

/// <summary>A window from which a level is started. It stays below the level and goes with it.</summary>
public interface IBoosterWindow;
