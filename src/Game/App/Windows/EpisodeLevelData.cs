namespace Marrowbloom.Game.App.Windows;

/// <summary>
/// What the map does when the player comes to it. Who leads there says so in <see cref="StackManager.EpisodeData"/>;
/// the map does it once.
/// </summary>
/// <param name="UnlockLevel">A level was just unlocked: the player's frame travels to it.</param>
/// <param name="CallBoostScreen">The booster screen of the current level opens after the arrival.</param>
/// <param name="UnlockEpisode">The last level of all was just won: the map praises the player.</param>
/// <param name="ShowTreasureAnim">When the episode's chests are closed next, the popups are checked anew.</param>
public readonly record struct EpisodeLevelData(
    bool UnlockLevel = false, bool CallBoostScreen = false, bool UnlockEpisode = false, bool ShowTreasureAnim = false);
