using System.Numerics;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Board;
using Marrowbloom.Game.Board.Model;
using Marrowbloom.Game.Board.View;
using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Screens.InLevel;

// What the board's view tells the display.
public sealed partial class GamePlayUI : ILevelDisplay
{
    GameObject ILevelDisplay.Front => _front;

    Vector2 ILevelDisplay.MovesPlace => _moves.WorldPosition;

    Vector2 ILevelDisplay.GoalPlace(GoalKind kind, OrderManager? order) => _goals.PlaceOf(kind, order);

    void ILevelDisplay.ShowMoves(int left)
    {
        _moves.Show(left);
        if (left <= 0)
            _panel.SlideOut();
    }

    void ILevelDisplay.ShowGoals() => _goals.Refresh();

    void ILevelDisplay.ShowScore() => _stars.Refresh();

    void ILevelDisplay.Receive(GoalKind kind, OrderManager? order) => _goals.Receive(kind, order);

    void ILevelDisplay.ShowPowers() => _panel.Refresh();

    void ILevelDisplay.OfferPower(PanelPower power) => _flow?.OfferPower(power);

    void ILevelDisplay.RefuseShuffle() => StackManager.Instance.SpawnUIScreen("WrongPower");
}
