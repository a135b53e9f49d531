using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.LevelTournaments.Windows;

/// <summary>All levels of a tournament are won. Closing it leads back to the main map.</summary>
public sealed class LevelTournament_Complete(TournamentKind kind) : EventCompleted
{
    public const string Suffix = "Complete";

    protected override string OpenChest => $"icons/chest-{kind.Metal}-open";

    protected override SharedNews News =>
        new(Name, Texts.Get($"txtShareEvent{kind.TotalLevels}Title"), Texts.Get("txtShareEventMsg"))
        { IsRecorded = false };

    protected override void Celebrate(UiImage chest)
    {
        Host.Sound.Play("TournamentCompleteSound");
        chest.After(0.4, () => Petals.Spark(chest));
    }

    protected internal override void FollowUp() => EpisodeScreen.LeaveEvent();
}
