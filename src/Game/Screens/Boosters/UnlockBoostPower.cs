using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Boosters;

/// <summary>
/// Marlo introduces the boosters when they have just opened. Once that can be read, they lie in the light and can be
/// chosen.
/// </summary>
public sealed class UnlockBoostPower : Window, INamedWindow
{
    public static string ScreenName => "PowerUnlock 1";

    protected override void Build(UiRect root)
    {
        var screen = StackManager.Instance.Find("BoostScreen") as BoostScreen;
        var (boosters, play) = screen?.Places is var (row, button)
            ? (root.ToLocal(row.WorldPosition), root.ToLocal(button.WorldPosition))
            : (new Vector2(0, -130), new Vector2(0, -300));

        screen?.Places.Play.NeedsFreshTap = true; // a double click would start the level before anything is chosen

        // he stands beside the boosters where there is room, else above them
        var speech = new MarloSpeaks(root, Texts.Get("txtBoosterHelp"));
        var isBeside = boosters.X > speech.Size.X / 4;
        speech.Place(At.Middle, -boosters.X * 1.1f, isBeside ? 0 : boosters.Y + 120 + speech.Size.Y / 2);
        Motion.SetPanel(speech);
        new TextButton(root, ButtonLook.Green, Texts.Get("txtGreat"), Close, TextButton.Main) { Delay = 0 }
            .Place(At.Middle, play.X, play.Y).AwaitInput(() => screen?.LiftBoosters(this));
    }
}
