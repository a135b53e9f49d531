using System.Numerics;
using Marrowbloom.Board;
using Marrowbloom.Board.Turn;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Particles;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>The player's powers for use during the level. The panel slides away when they can't be used.</summary>
internal sealed class PowerPanel : UiImage
{
    private const double SlideTime = 0.3;
    private const double EyeCatcherAfter = 3;

    private static readonly (PanelPower Power, string Picture)[] Powers =
    [
        (PanelPower.Hammer, "icons/tool-hammer"),
        (PanelPower.HorizontalRocket, "icons/tool-row-rocket"),
        (PanelPower.Shuffle, "icons/tool-shuffle"),
        (PanelPower.VerticalRocket, "icons/tool-column-rocket"),
    ];

    private readonly GamePlay _level;
    private readonly EffectPlayer _sparks;
    private readonly DisplayShape _shape;
    private readonly Dictionary<PanelPower, SlotButton> _buttons = [];
    private UiImage? _hinted;

    // what is armed stands out of the dark
    private Lift? _lift;
    private Rays? _rays;

    public PowerPanel(GameObject parent, GamePlay level, EffectPlayer sparks, DisplayShape shape)
        : base(parent, "ui/bar")
    {
        (_level, _sparks, _shape) = (level, sparks, shape);
        Size = shape.Powers;
        Anchor = Pivot = shape.IsUpright ? At.Bottom : At.BottomRight;
        Position = Shown;
        var room = Size - new Vector2(40, shape.IsUpright ? 32 : 44);
        var step = shape.IsUpright ? new Vector2(room.X / Powers.Length, 0) : new Vector2(0, -room.Y / Powers.Length);
        var side = MathF.Min(112, shape.IsUpright ? MathF.Min(room.Y, step.X - 8) : MathF.Min(room.X, -step.Y - 8));
        for (var i = 0; i < Powers.Length; i++)
        {
            var (power, picture) = Powers[i];
            var place = step * (i - (Powers.Length - 1) / 2f);
            // the level blocks other taps itself, once it has taken this one
            var button = new SlotButton(this, picture, side, () => Press(power))
            {
                BlockTime = 0,
                NeedsFreshTap = true, // the goals say "Tap to skip" in this place
            };
            if (shape.IsUpright)
                button.Size = button.Face.Size = new(MathF.Min(side * 1.5f, step.X - 10), side);
            _buttons[power] = button.Place(At.Middle, place.X, place.Y + 7);
        }

        Refresh();
        level.MoveStarted.Connect(this, StopInGamePowerAnim);
    }

    public bool IsAway { get; private set; }

    // beside Marlo upright, above him at the side
    private Vector2 Shown => _shape.IsUpright
        ? new((_shape.Bar.X - Size.X) / 2, _shape.PowersFoot)
        : new(-_shape.RightVerge, 48 + _shape.MarlosSide + 6);

    private Vector2 Away => _shape.IsUpright ? Shown with { Y = -220 } : Shown with { X = 220 };

    public static string PictureOf(PanelPower power) =>
        power == PanelPower.Swap ? "icons/reward-swap" : Array.Find(Powers, row => row.Power == power).Picture;

    public void Hide()
    {
        IsAway = true;
        IsOn = false;
        Position = Away;
    }

    public void SlideIn(double delay)
    {
        IsAway = false;
        IsOn = true;
        this.MoveTo(Shown, SlideTime).SetDelay(delay).SetEase(Ease.OutBack);
    }

    public void SlideOut()
    {
        IsAway = true;
        this.MoveTo(Away, SlideTime).SetEase(Ease.InCubic).OnEnd(() => IsOn = !IsAway);
    }

    /// <summary>Where a power's button is.</summary>
    public SlotButton ButtonOf(PanelPower power) => _buttons[power];

    /// <summary>Hides all powers but one; none: all are there.</summary>
    public void ShowOnly(PanelPower? power)
    {
        foreach (var (other, button) in _buttons)
            button.IsOn = power is null || other == power;
    }

    public void Refresh()
    {
        _lift?.Stop();
        _rays?.Destroy();
        (_lift, _rays) = (null, null);
        foreach (var (power, _) in Powers)
        {
            var button = _buttons[power];
            var isUnlocked = IsUnlocked(power);
            // what a tutorial lends is neither counted nor sold
            var isCounted = isUnlocked && _level.PanelPowers.Lent != power;
            button.Amount = isCounted ? _level.Profile.GetPowerCount(power) : null;
            button.IsChosen = _level.PanelPowers.Armed is { } armed && InGamePowers.StockOf(armed) == power;
            if (button.IsChosen)
                Light(button);
            button.IsLocked = !isUnlocked;
        }

        CatchEye();
    }

    /// <summary>Shows with a sparkle how many more there are of what was bought.</summary>
    public void Receive()
    {
        var before = _buttons.ToDictionary(row => row.Key, row => row.Value.Amount ?? 0);
        Refresh();
        foreach (var (power, button) in _buttons)
        {
            if (button.Amount is not { } count || count <= before[power])
                continue;
            button.Amount = before[power];
            After(0.5, () => _sparks.Play(this, "objective_complete", button.Picture.WorldPosition));
            After(0.8, Refresh);
        }
    }

    private void StopInGamePowerAnim()
    {
        _hinted?.StopTweens();
        _hinted?.ScaleTo(1, 0.3);
        _hinted = null;
    }

    private void Light(SlotButton button)
    {
        _lift = button.Lift(1);
        _rays = new Rays(button, button.Size.X * 1.15f);
        _rays.SetSiblingIndex(0);
    }

    private void Press(PanelPower power)
    {
        // the shuffle stands out above its refusal
        if (StackManager.Instance.Find<WrongPower>() is { } refusal)
            refusal.Close();
        else
            _level.PanelPowers.TriggerSelectedPower(power);
    }

    private bool IsUnlocked(PanelPower power) => _level.Profile.IsUnlocked(power) || _level.PanelPowers.Lent == power;

    /// <summary>Near the end the power that could still win it hops.</summary>
    public void CatchEye()
    {
        StopInGamePowerAnim();
        if (_level.PanelPowers.Armed is not null || _level.PanelPowers.InGamePowerHighlightLogic() is not { } power)
            return;
        _hinted = _buttons[power].Picture;
        _hinted.ScaleTo(1.18f, 0.4).SetEase(Ease.InOutSine).SetLoops(-1, back: true).SetDelay(EyeCatcherAfter);
    }
}
