using System.Globalization;
using System.Numerics;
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

    /// <param name="parent">The row that it stands in.</param>
    /// <param name="goals">The level's goals.</param>
    /// <param name="goal">The one that it shows.</param>
    /// <param name="sparks">Play where something arrives.</param>
    /// <param name="size">The number stands beside the picture, or over its corner where there is less room.</param>
    /// <param name="isCounted">Without a number the picture takes the middle.</param>
    public GoalCard(
        GameObject parent, Goals goals, (GoalSlot Slot, OrderManager? Order) goal, EffectPlayer sparks, Vector2 size,
        bool isCounted)
        : base(parent, "ui/goal-card")
    {
        Size = size;
        _sparks = sparks;
        Kind = goal.Slot.Kind;
        _order = goal.Order;
        _counter = goals.CounterOf(Kind);
        var side = Math.Min(size.Y * 0.92f, size.X * 0.72f);
        _picture = new UiImage(this, goal.Slot.Icon) { Size = new(side) }
            .Place(At.Middle, isCounted ? (side - size.X) / 2 + 3 : 0, isCounted ? (size.Y - side) / 2 - 2 : 0);
        Front = new UiRect(parent) { Size = size };
        var height = Math.Min(side * 0.7f, Math.Max(42, size.X * 0.34f));
        _count = new UiText(Front, "", Ink.Rimmed(height, height / 10, Ink.Plum)) { Hugs = true }
            .From(At.BottomRight).Place(At.BottomRight, 2, -9);
        var tick = Math.Max(44, side * 0.6f);
        _check = new UiImage(this, "ui/check") { Size = new(tick), IsOn = false }
            .Place(At.BottomRight, tick * -0.32f, tick * 0.36f);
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
