using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Screens.Rescue;

/// <summary>Lets the player look at the board before they decide. A tap anywhere brings the offer back.</summary>
public sealed class RescueMinimize : Window
{
    public const string ScreenName = "RescueMinimize";

    private readonly LevelFlow? _level = LevelFlow.Running;

    public RescueMinimize() => Motion.BackdropAlpha = 0;

    protected override void Build(UiRect root)
    {
    }

    protected override void OnShown() => Listen(Object.Get<TapArea>()!.Clicked, Close);

    protected override void OnClosed() => _level?.OpenRescueScreen();
}
