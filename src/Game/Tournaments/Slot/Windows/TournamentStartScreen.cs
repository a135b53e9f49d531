using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Slot.Windows;

/// <summary>Announces the tournament that the player has just been entered in, with its prizes.</summary>
public sealed class TournamentStartScreen(TournamentController tournament) : Window
{
    protected override void Build(UiRect root)
    {
        var sheet = EventSheet.WithBadge(root, tournament.Kind.TitleId, tournament.Badge, out var badge);
        badge.Add<TournamentParticleLooping>();
        var podium = new Podium(sheet.About);
        for (var rank = 1; rank <= 3; rank++)
            podium.Put(rank, Prizes.Of(rank));
        sheet.Choices.Text(Texts.Get(tournament.Kind.TextId), Ink.Heading, mostHeight: 170);
        sheet.Choices.Time(tournament.Time);
        sheet.Choices.Main("txtGreat", Close).Breathe();
    }

    protected override void OnOpening()
    {
        tournament.DoShowStartScreen = false;
        InputController.DisableInputForDelay(1);
        After(0.75, () => Host.Sound.Play($"{tournament.Kind.StartScreen}.a_audio"));
    }

    protected override void OnShown() => Listen(tournament.Stopped, Close);

    protected internal override void FollowUp() => Ranks.AskForName();
}
