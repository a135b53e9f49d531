using System.Globalization;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Particles;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>One goal: its picture, what is still to go, and a tick when it is met.</summary>
internal sealed class GoalCard : UiImage
{
    // what breaks in one blast makes one pulse
    private const double PulseGap = 0.2;

    private readonly EffectPlayer _sparks;
    private readonly OrderManager? _order;
    private readonly GoalCounter? _counter;
    private readonly UiImage _picture;
    private readonly UiText _count;
    private readonly UiImage _check;
    private int _shown = -1;
    private double _pulse;

    // one at a time: they would add up
    private Tween? _swell;
    private Tween? _nod;

    public GoalCard(
        GameObject parent, Goals goals, (GoalSlot Slot, OrderManager? Order) goal, EffectPlayer sparks)
        : base(parent, "ui/goal-card")
    {
        _sparks = sparks;
        Kind = goal.Slot.Kind;
        _order = goal.Order;
        _counter = goals.CounterOf(Kind);
        _picture = new UiImage(this, goal.Slot.Icon) { Size = new(67), Position = new(-4, 3) };
        Front = new UiRect(parent) { Size = Size };
        _count = new UiText(Front, "", Ink.Rimmed(45, 4.5f, Ink.Plum)) { Hugs = true }
            .From(At.BottomRight).Place(At.BottomRight, 2, -12);
        _check = new UiImage(this, "ui/check") { Size = new(46), IsOn = false }.Place(At.BottomRight, -14, 17);
        Refresh();
    }

    public GoalKind Kind { get; }

    public bool IsMet => _shown == 0;

    /// <summary>Holds its number, and is to be placed as the card is.</summary>
    public UiRect Front { get; }

    public void Refresh()
    {
        var left = _order?.Left ?? _counter?.Left ?? 0;
        if (left == _shown)
            return;
        var isNew = _shown < 0;
        _shown = left;
        _count.Text = left.ToString(CultureInfo.InvariantCulture);
        _count.IsOn = left > 0;
        _check.IsOn = left == 0;
        if (isNew)
            return;
        if (left == 0)
        {
            Tick();
            return;
        }

        if (_swell is null or { IsOver: true })
            _swell = _count.Punch(new(0.22f), 0.25, swings: 1);
        if (!Kind.IsForPieces && Host.Clock.Game >= _pulse + PulseGap)
            Receive();
    }

    /// <summary>Something has flown to this goal.</summary>
    public void Receive()
    {
        if (_pulse == Host.Clock.Game)  // a whole group counts in one moment
            return;
        _pulse = Host.Clock.Game;
        if (_nod is null or { IsOver: true })
            _nod = _picture.Punch(new(0.2f, -0.12f), 0.4, swings: 3);
        _sparks.Play(this, "trail_target_splash", _picture.WorldPosition);
    }

    private void Tick()
    {
        Host.Sound.Play("greenCheckmarkAdd");
        _sparks.Play(this, "objective_complete", _picture.WorldPosition);
        _check.Scale = new(0.01f);
        _check.ScaleTo(1, 0.4).SetEase(Ease.OutBack);
        _picture.Punch(new(0.25f), 0.5);
    }
}
