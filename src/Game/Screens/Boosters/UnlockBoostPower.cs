using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Boosters;

/// <summary>Marlo introduces the boosters when they have just opened. They lie in the light and can be chosen.</summary>
public sealed class UnlockBoostPower : Window
{
    public const string ScreenName = "PowerUnlock 1";

    protected override void Build(UiRect root)
    {
        StackManager.Instance.Find<BoostScreen>()?.LiftBoosters(this);
        var bubble = new SpeechBubble(root, Texts.Get("txtBoosterHelp"), new(520, 250));
        Motion.SetPanel(bubble.Place(At.Middle, IsPortrait ? 30 : -270, IsPortrait ? 290 : 200));
        new Marlo(root, "greeting", 210).Place(At.Middle, IsPortrait ? -190 : -490, IsPortrait ? -40 : -150);
        new TextButton(root, ButtonLook.Green, Texts.Get("txtGreat"), Close, TextButton.Main) { Delay = 0 }
            .Place(At.Middle, IsPortrait ? 0 : 307, IsPortrait ? -320 : -235);
    }
}
