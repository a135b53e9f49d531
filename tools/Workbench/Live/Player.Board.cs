using System.Numerics;
using Marrowbloom.Board;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Players;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Workbench.Live;

// In a level.
internal sealed partial class Player
{
    private (GamePlay Level, CarefulPlayer Mind)? _thinking;

    private void Move(GamePlayUI screen, GamePlay level)
    {
        if (!level.Input.IsOpen)
        {
            // a tap hurries the bonus of a won level
            if (chance.Next(2) == 0)
                hand.TapAt(Vector2.Zero);
            return;
        }

        if (ChooseCell(level) is { } cell)
            hand.TapAt(screen.PlaceOf(cell));
        else if (hand.Buttons().Find(button => button is SlotButton { IsEnabled: true }) is { } shown && level.IsTaught)
            Press(shown);
        else
            hand.TapAt(Vector2.Zero);
    }

    private BlockManager? ChooseCell(GamePlay level)
    {
        var powers = level.PanelPowers;
        if (level.Input.Allowed is null && !powers.IsPowerInUse && chance.NextDouble() >= persona.Carelessness)
        {
            if (_thinking?.Level != level)
                _thinking = (level, new());
            if (_thinking.Value.Mind.Choose(level) is { } best)
                return level.Grid[best];
        }

        var cells = (level.Input.Allowed ?? level.Grid.UsableCells.AsEnumerable())
            .Where(cell => powers.IsPowerInUse ? powers.CanStrike(cell) : MatchIndicator.IsMove(cell)).ToList();
        return cells.Count > 0 ? chance.Pick(cells) : null;
    }
}
