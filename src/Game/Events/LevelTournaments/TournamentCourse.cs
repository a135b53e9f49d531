using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.LevelTournaments.Windows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map;

namespace Marrowbloom.Game.Events.LevelTournaments;

/// <summary>The levels and the map of one kind of tournament, as the level loader and the map ask for them.</summary>
internal sealed class TournamentCourse(TournamentKind kind) : ILevelSeries, IEventMap
{
    public string Theme => kind.Theme;

    public int LastLevel => kind.TotalLevels;

    public string Scenery => kind.Scenery;

    public bool CountsRetries => false;

    public int Drawing => kind.Drawing;

    public int Reached => Math.Min(TournamentManager.CurrentLevelProgress, LastLevel);

    public bool IsOneWay => true;

    public string Chest => kind.Chest;

    public Countdown Time => Lifecycle.Time;

    private static LevelTournamentManager Lifecycle => LevelTournamentManager.Instance;

    public string PathOf(int level) => kind.PathOf(
        Lifecycle.CurrentTournamentDetails?.LevelSlot ?? "", LevelTournamentManager.IsRepeatMode,
        Lifecycle.Slots.FileOf(level));

    public bool IsHard(int level) => Lifecycle.Slots.HardLevels.Contains(level);

    public void OnChestPressed() =>
        StackManager.Instance.SpawnUIScreen(kind.ScreenName(LevelTournament_Status.RewardsSuffix));

    public void Leave() => TournamentManager.Instance.Leave();
}
