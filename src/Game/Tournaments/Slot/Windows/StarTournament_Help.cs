using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tournaments.Slot.Windows;

/// <summary>
/// Explains above the booster screen of a level that was won before what more stars there would bring.
/// </summary>
public sealed class StarTournament_Help : Window, INamedWindow
{
    public static string ScreenName => "StarTournament_Help";

    /// <summary>Those that the player has on the level.</summary>
    public int Stars { get; set; }

    internal static void CheckForTournamentHelp(Window window)
    {
        if (window.Name != BoostScreen.ScreenName || !SlotTournaments.Star.IsRunning || !UserProfile.IsMainMap
            || SlotPreferences.PreviousLevelHelp.Value)
            return;
        window.After(0.5, () =>
        {
            var record = UserProfile.GetLevelData(UserProfile.CurrentLevel);
            if (record is not { LevelStar: > 0 } || StackManager.Instance.PeekScreen() != window)
                return;
            SlotPreferences.PreviousLevelHelp.Value = true;
            StackManager.Instance.SpawnUIScreen<StarTournament_Help>(help => help.Stars = record.LevelStar);
        });
    }

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get(SlotKind.Star.TitleId));
        var row = new StarRow(sheet.About.Stage(new(340, 130)), Stars, 130);
        foreach (var missing in row.Children.OfType<UiImage>().Skip(Stars))
        {
            new UiImage(missing, "ui/star-full") { Size = missing.Size, Alpha = 0 }
                .FadeTo(0.85f, 0.7).SetEase(Ease.InOutSine).SetLoops(-1, back: true).SetDelay(0.6);
        }

        sheet.About.Text(Texts.Get($"txt_STR_Tournament_Help{Math.Clamp(4 - Stars, 1, 3)}"), mostHeight: 170);
        sheet.About.Main("ok", Close);
    }
}
