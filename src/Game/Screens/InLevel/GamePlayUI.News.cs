using System.Numerics;
using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Moves;
using Marrowbloom.Board.Turn;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Mascot;
using Marrowbloom.Game.Screens.Purchase;

namespace Marrowbloom.Game.Screens.InLevel;

// What the board's view tells the display.
public sealed partial class GamePlayUI : ILevelDisplay
{
    // falls in mid-move, while the level counts the move when it closes
    private int? MovesShown
    {
        get => field ?? Level!.MoveCount;
        set;
    }

    private bool IsLastMove => MovesShown <= 0;

    GameObject ILevelDisplay.Front => _front;

    Vector2 ILevelDisplay.MovesPlace => _moves.WorldPosition;

    Vector2 ILevelDisplay.GoalPlace(GoalKind kind) => _goals.PlaceOf(kind);

    void ILevelDisplay.ShowMoves(int left)
    {
        var wasLastMove = IsLastMove;
        MovesShown = left;
        _moves.Show(left);
        if (left is >= 1 and <= 3)
            Mascot!.React(MascotMoment.StartAfraidAnimation);
        if (IsLastMove)
            _panel.SlideOut();
        else if (wasLastMove && _panel.IsAway)
            ShowPowerPanel();
        ShowPause();
    }

    void ILevelDisplay.LightMoves() => _sparks.Play(this, "bonus_moves", _moves.WorldPosition);

    void ILevelDisplay.ShowGoals()
    {
        var open = _goals.Open;
        _goals.Refresh();
        if (_goals.Open < open)
            Mascot!.React(_goals.Open > 0 ? MascotMoment.OnObjectiveComplete : MascotMoment.OnlevelComplete);
    }

    void ILevelDisplay.ShowCombination() => Mascot!.React(MascotMoment.OnPowerCombination);

    void ILevelDisplay.ShowScore()
    {
        _stars.Refresh();
        _score.Text = $"{Level!.Score.LevelScore}";
    }

    void ILevelDisplay.Receive(GoalKind kind) => _goals.Receive(kind);

    void ILevelDisplay.ShowPowers()
    {
        _panel.Refresh();
        ShowPause();
        // a lesson has its own dark and its own words
        var armed = Level!.IsTaught || Level.PanelPowers.Armed == PanelPower.PlusOne ? null : Level.PanelPowers.Armed;
        if (_armed?.Power == armed)
            return;
        _armed?.Leave();
        _armed = armed is { } power
            ? new ArmedPower(_display, power, PowerPanel.PictureOf(power), _shape)
            : null;

        // it would look out from behind the card
        _flag.FadeTo(_armed is null ? 1 : 0, 0.2);
    }

    void ILevelDisplay.OfferPower(PanelPower power)
    {
        LevelMarks.NoteMissing(power);
        if (power == PanelPower.PlusOne)
            StackManager.Instance.SpawnUIScreen<PowerPurchase>(
                offer => offer.PowerId = (int)InGamePowers.StockOf(power));
        else
            _flow?.OfferPower(power);
    }

    void ILevelDisplay.HintPower() => _panel.CatchEye();

    void ILevelDisplay.Praise(Combination combination) => _celebration!.Praise(combination);

    void ILevelDisplay.FlyInMoves(int moves, double seconds) => _celebration!.FlyInMoves(
        moves, seconds, _moves.WorldPosition,
        () => _sparks.Play(_celebration, "objective_complete", _moves.WorldPosition));

    void ILevelDisplay.BeginBonus()
    {
        _panel.SlideOut();
        ShowPause();
        Mascot!.React(MascotMoment.OnlevelComplete);
        UIAudioController.Instance.FadeOutBGSound(1.5);
    }

    void ILevelDisplay.AnnounceBonus()
    {
        _celebration!.Announce();
        var bonus = Level!.Bonus;
        _ = new SkipHint(_celebration, () => bonus.CanSkip);
    }

    void ILevelDisplay.EndBonus() => _celebration!.End();

    void ILevelDisplay.ShowVictory() => _celebration!.ShowVictory();

    void ILevelDisplay.RefuseShuffle() => StackManager.Instance.SpawnUIScreen<WrongPower>();

    // there is nothing to pause while a power waits, after the last move and in the bonus
    private void ShowPause() =>
        _pause.IsOn = !IsLastMove && Level is { PanelPowers.Armed: null, AskedOnce: false };
}
