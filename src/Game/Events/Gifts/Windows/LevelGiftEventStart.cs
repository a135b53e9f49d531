using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.Gifts.Windows;

/// <summary>Announces the three gift levels. When it closes, their boxes fall onto the map.</summary>
public sealed class LevelGiftEventStart : Window, INamedWindow
{
    public static string ScreenName => "LevelGiftEventStart";

    private static LevelGiftEventController Event => LevelGiftEventController.Instance;

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtGiftEventTitle"));
        Sunburst.Behind(root, sheet);
        _ = new GiftShelf(sheet.About, LevelGiftEventController.GiftEventLevels);
        _ = new TimePlate(sheet.About, Event.Time);
        sheet.Choices.Text(Texts.Get("txtGiftEventStart"), mostHeight: 170);
        sheet.Choices.Main("txtGreat", Close).Breathe();
    }

    protected override void OnOpening() => After(0.75, () => Host.Sound.Play("a_startsound"));

    protected override void OnShown() => Listen(Event.Time.Ended, Close);

    protected override void OnClosed()
    {
        if (Event.DoShowStartScreen)
            GiftBoxes.Instance.SetLevelGiftboxes();
    }
}
