using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.LevelTournaments.Windows;

/// <summary>Announces a tournament and leads onto its map, or tells there what its chest holds.</summary>
public sealed class LevelTournament_Status(TournamentKind kind, bool isRewardsDisplayPopup) : Window
{
    public const string StartSuffix = "Start";
    public const string RewardsSuffix = "Rewards";

    private static LevelTournamentManager Lifecycle => LevelTournamentManager.Instance;

    protected override void Build(UiRect root)
    {
        var picture = isRewardsDisplayPopup ? kind.Chest : kind.Badge;
        var sheet = EventSheet.WithBadge(root, kind.TitleId, picture, out _);
        sheet.About.Text(
            Texts.Get(isRewardsDisplayPopup ? "txtEventRewards" : $"txtEvent{kind.TotalLevels}Text"), mostHeight: 190);
        _ = new TimePlate(sheet.About, Lifecycle.Time);
        sheet.Choices.Prizes(Lifecycle.CurrentTournamentDetails?.Rewards ?? []);
        sheet.Choices.Main(isRewardsDisplayPopup ? "ok" : "txtPlay", OnOkPressed).Breathe();
    }

    protected override void OnOpening()
    {
        TournamentPreferences.Popup.Value = true;
        if (!isRewardsDisplayPopup)
            Host.Sound.Play("PopupStart");
    }

    protected override void OnShown() => Listen(Lifecycle.Time.Ended, Close);

    private void OnOkPressed()
    {
        Close();
        if (!isRewardsDisplayPopup)
            TournamentManager.Instance.StartTournamentLevels();
    }
}
