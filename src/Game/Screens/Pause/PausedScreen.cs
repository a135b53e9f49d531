using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Settings;

namespace Marrowbloom.Game.Screens.Pause;

/// <summary>The switches of the pause window alone. The level rests meanwhile.</summary>
public sealed class PausedScreen : PausingWindow, INamedWindow
{
    public static string ScreenName => "PausedScreen";

    protected override void Build(UiRect root) => PlayerSwitches.AddTo(new Sheet(root, Texts.Get("txtSettings")).About);
}
