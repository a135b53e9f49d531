using System.Numerics;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Adverts.Videos;

/// <summary>
/// Marlo points out the booster screen's video, once. The button lies in the light; any tap ends the hint.
/// </summary>
internal sealed class VideoButtonHelp : Window, INamedWindow
{
    public static string ScreenName => "VideoButtonHelp";

    protected override void OnOpening()
    {
        AdPreferences.BoostVideoBtnHelp.Value = 2;
        InputController.DisableInputForDelay(1); // nobody taps it away before it can be read
    }

    protected override void Build(UiRect root)
    {
        var tap = root.Add<TapArea>();
        tap.Clicked.Connect(tap, TapOnScreen);
        var speech = new MarloSpeaks(root, Texts.Get("txtVideoHelp"));
        Motion.SetPanel(speech);
        if (BoosterVideo.Instance.Shown is not { IsShown: true } button)
            return;
        button.Lift(1, this);
        var place = root.ToLocal(button.WorldPosition);
        var highest = (root.Size.Y - speech.Size.Y) / 2 - 16;
        speech.Place(At.Middle, IsPortrait ? 0 : place.X - speech.Size.X / 2 + 40,
            Math.Min(place.Y + 90 + speech.Size.Y / 2, highest));
        new PointingHand(root, place + new Vector2(10, -24), 130).Lift(2, this);
    }

    private void TapOnScreen()
    {
        InputController.DisableInputForDelay(0.3);
        Close();
    }
}
