using Marrowbloom.Board;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.InLevel;

// What a tutorial asks of the display.
public sealed partial class GamePlayUI : ITutorialStage
{
    private bool _isPanelAway;

    GamePlay ITutorialStage.Level => Level!;

    BoardView ITutorialStage.Board => _view;

    UiRect ITutorialStage.Screen => (UiRect)Object;

    DisplayShape ITutorialStage.Shape => _shape;

    GameObject ITutorialStage.Front => _front;

    void ITutorialStage.Lower(int order, WorkOwner owner)
    {
        _scene?.Lift(order, owner);
        _board?.Lift(order, owner);
    }

    void ITutorialStage.HidePowerPanel()
    {
        _isPanelAway = true;
        _panel.SlideOut();
    }

    void ITutorialStage.ShowPowerPanel(PanelPower? only)
    {
        _panel.ShowOnly(only);
        _panel.Refresh();
        _isPanelAway = false;
        _panel.SlideIn(0);
    }

    UiRect ITutorialStage.ButtonOf(PanelPower power) => _panel.ButtonOf(power);
}
