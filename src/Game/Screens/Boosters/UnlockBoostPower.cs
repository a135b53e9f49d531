using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Boosters;

/// <summary>Marlo introduces the boosters when they have just opened.</summary>
public sealed class UnlockBoostPower : Window
{
    protected override void Build(UiRect root)
    {
        var bubble = new SpeechBubble(root, Texts.Get("txtBoosterHelp"), new(520, 270)).Place(At.Middle, 30, 200);
        Motion.SetPanel(bubble);
        new Marlo(root, "greeting", 280).Place(At.Middle, -150, -190);
        new TextButton(root, ButtonLook.Green, Texts.Get("txtGreat"), Close, new(260, 104)) { Delay = 0 }
            .Place(At.Middle, 130, -100);
    }
}
