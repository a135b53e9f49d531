using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Map;

namespace Marrowbloom.Game.Events.LevelTournaments.Windows;

/// <summary>All levels of a tournament are won. Closing it leads back to the main map.</summary>
public sealed class LevelTournament_Complete(TournamentKind kind) : EventCompleted
{
    public const string Suffix = "Complete";

    protected override string Metal => kind.Metal;

    protected override SharedNews News =>
        new(Name, Texts.Get($"txtShareEvent{kind.TotalLevels}Title"), Texts.Get("txtShareEventMsg"))
        { IsOfPrize = true };

    protected override void PlaySounds(UiImage chest) => Host.Sound.Play("TournamentCompleteSound");

    protected internal override void FollowUp() => EpisodeScreen.LeaveEvent();
}
