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
    private readonly GoalShape _shape;
    private readonly int _longest;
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
    /// <param name="size">Its picture and number stand in the middle of it.</param>
    /// <param name="shape">How large they are.</param>
    /// <param name="longest">
    /// The figures of a column's longest number: its pictures stand in line. 0: each goal is centred by itself.
    /// </param>
    public GoalCard(
        GameObject parent, Goals goals, (GoalSlot Slot, OrderManager? Order) goal, EffectPlayer sparks, Vector2 size,
        GoalShape shape, int longest)
        : base(parent, "ui/goal-card")
    {
        Size = size;
        _sparks = sparks;
        _shape = shape;
        _longest = longest;
        Kind = goal.Slot.Kind;
        _order = goal.Order;
        _counter = goals.CounterOf(Kind);
        _picture = new UiImage(this, goal.Slot.Icon) { Size = new(shape.Picture) };
        Front = new UiRect(parent) { Size = size };
        _count = new UiText(Front, "", Ink.Rimmed(shape.Number, shape.Number / 10, Ink.Plum)) { Hugs = true };
        var tick = Math.Max(44, shape.Picture * 0.6f);
        _check = new UiImage(_picture, "ui/check") { Size = new(tick), IsOn = false }
            .Place(At.BottomRight, tick * -0.3f, tick * 0.4f);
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
        Centre(isNew);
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

    // a number that loses a figure leaves room on both sides
    private void Centre(bool isNew)
    {
        var figures = _shape.Number > 0 && _shown > 0 ? _count.Text.Length : 0;
        var (picture, number) = _shape.Middles(figures, _longest > 0 ? _longest : figures);
        _count.Position = number;
        if (isNew)
            _picture.Position = picture;
        else if (_picture.Position != picture)
            _picture.MoveTo(picture, 0.2);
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
