using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Adverts.Videos;

/// <summary>Stands in the offer's place to say that its video needs a network, and leads back to it.</summary>
internal sealed class RescueVideoError : Window, INamedWindow
{
    public static string ScreenName => "CommonPopup_rescue";

    protected internal override void FollowUp() => LevelFlow.Running?.OpenRescueScreen();

    protected override void Build(UiRect root)
    {
        var column = new Sheet(root, Texts.Get("txt_error")).About;
        column.Text(Texts.Get("msg_internet"));
        column.Main("ok", Close);
    }
}
