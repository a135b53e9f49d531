using Marrowbloom.Board.Model;
using Marrowbloom.Board.Moves;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Turn;

// Powers and ways to arm them that no button of the panel leads to.
public sealed partial class InGamePowers
{
    /// <summary>The swap has its first piece and waits for the second.</summary>
    public bool HasFirstPick => _firstPick is not null;

    public void TriggerSwapPowerForHelp() => ArmForHelp(PanelPower.Swap);

    /// <summary>
    /// Two of one colour would swap unseen: the first takes a colour that it will find beside the second.
    /// </summary>
    public void MakeSwapWorthwhile(BlockManager first, BlockManager second)
    {
        if (first.Piece is not { IsPlain: true } piece || piece.Colour != second.Piece?.Colour)
            return;
        var beside = BlockManager.SpreadOrder.Select(side => second[side]?.Piece)
            .FirstOrDefault(other => other is { IsPlain: true } && other.Colour != piece.Colour);
        if (beside is not null)
            _level.Changes.ChangeCandyColor(first, beside.Colour);
    }

    public void TriggerPlusOnePowerForHelp()
    {
        if (_level.Document.Goals.Orders.Any() || _level.Elements.All.Exists(element => element.Traits.TakesPlusOne))
            ArmForHelp(PanelPower.PlusOne);
    }

    public void TriggerBombPowerForHelp()
    {
        if (_level.Grid.UsableCells.Any(cell => cell.Piece is { IsPlain: true }))
            ArmForHelp(PanelPower.VerticalRocket);
    }

    /// <summary>A hard press spends a hammer and strikes at once, if it ends on the cell where it began.</summary>
    public void HammerPower3DTouch(BlockManager comparingBlock, BlockManager? touched)
    {
        var count = _level.Profile.GetPowerCount(PanelPower.Hammer);
        if (!_level.Input.IsOpen || IsPowerInUse || count < 1)
            return;
        if (touched != comparingBlock)
        {
            _level.Host.Gate.Block(PressTime);
            return;
        }

        Armed = PanelPower.Hammer;
        var canStrike = CanStrike(comparingBlock);
        Armed = null;
        if (!canStrike)
            return;
        _level.Profile.SetPowerCount(PanelPower.Hammer, count - 1);
        ArmForHelp(PanelPower.Hammer);
        Strike(comparingBlock);
    }

    /// <summary>Clears what the move has marked, lets the board settle and ends the move.</summary>
    internal IEnumerator<Wait> CallChecking(bool countMove)
    {
        yield return Wait.For(_level.Clearing.UpdateMatchBlocks(ClearMode.AtOnce));
        yield return Wait.For(Settle(countMove));
    }

    // free, and it can't be taken back
    private void ArmForHelp(PanelPower power)
    {
        if (!IsPowerInUse && !_level.IsGamePaused)
            Arm(power, isForHelp: true);
    }

    // jelly and cages give way, and the pieces stay
    private IEnumerator<Wait> OnPlusOnePower(BlockManager cell)
    {
        _level.Profile.NoteUse(StockOf(PanelPower.PlusOne));
        _level.Blasts.Colour(cell.Piece!.Colour, []);
        yield return Wait.Seconds(0.2);
    }
}
