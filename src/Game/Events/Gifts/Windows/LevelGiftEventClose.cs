using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.Gifts.Windows;

/// <summary>The time is up with gifts left: which were found, and where the others lay.</summary>
public sealed class LevelGiftEventClose : Window, INamedWindow
{
    public static string ScreenName => "LevelGiftEventClose";

    /// <summary>The levels of the three gifts; 0 for those that were claimed.</summary>
    public IReadOnlyList<int> Levels { get; set; } = [];

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtGiftEventTitle"));
        _ = new GiftShelf(sheet.About, Levels);
        sheet.Choices.Text(Texts.Get("txtGiftEventOver"), mostHeight: 170);
        sheet.Choices.Main("ok", Close);
    }
}
