using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Wheel;

public sealed partial class SpinScreen
{
    // the wheel is drawn in a square of this side
    private const float Art = 512;
    private const float NumberRadius = 145;
    private const float PointerKick = 18;

    // wheel, text and buttons side by side
    private const float WideRoom = 1240;

    private UiRect _wheel = null!;
    private UiImage _pointer = null!;
    private TextButton _stop = null!;
    private RoundButton _close = null!;

    protected override void Build(UiRect root)
    {
        if (!IsPortrait)
            root.Scale = new(MathF.Min(1, root.Size.X / WideRoom));
        var middle = new UiRect(root, "Wheel") { Size = new(Art), Scale = new(IsPortrait ? 1.15f : 1.05f) };
        middle.Place(At.Middle, IsPortrait ? 0 : -300, IsPortrait ? 4 : -10);
        Motion.SetPanel(middle);
        _wheel = new UiRect(middle, "Face") { Size = new(Art), Turn = _angle };
        _ = new UiImage(_wheel, _isFreeSpin ? "icons/wheel-blue" : "icons/wheel-pink") { Size = new(Art) };
        for (var i = 0; i < WheelPrizes.Moves.Count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * Segment * MathF.PI / 180);
            _ = new UiText(_wheel, $"+{WheelPrizes.Moves[i]}", Ink.Count with { Size = 62 })
            { Hugs = true, Position = new(-sin * NumberRadius, cos * NumberRadius), Turn = i * Segment };
        }

        _ = new UiImage(_wheel, "icons/wheel-hub") { Size = new(128) };
        _ = new UiImage(middle, "icons/wheel-frame") { Size = new(Art) };
        var lights = new UiImage(middle, "icons/wheel-lights") { Size = new(Art) };
        lights.Every(0.25, 0.25, () =>
        {
            // they run round while the wheel waits for the tap, and blink before it turns and when it slows down
            var blinks = _isSpinStop || _turning is null;
            lights.Turn += blinks ? 0 : 22.5f;
            lights.Alpha = blinks && lights.Alpha == 1 ? 0.2f : 1;
        });
        _pointer = new UiImage(middle, "icons/wheel-pointer") { Size = new(128), Pivot = new(0.5f, 1 - 14f / 128) };
        _pointer.Place(At.Top, 0, 8);

        var help = new Label(
            root, Texts.Get("txtSpinHelp"), Ink.Heading with { Colour = Ink.Cream },
            new(IsPortrait ? 440 : 500, 170), isLong: true);
        help.Place(At.Middle, IsPortrait ? 0 : 340, IsPortrait ? 416 : 190);
        _stop = new TextButton(root, ButtonLook.Grey, Texts.Get("txtStop"), OnStopButtonPressed, TextButton.Main)
        { Price = _isFreeSpin ? 0 : RemoteConfig.Instance.SpinPurchaseCoin, Delay = 0 };
        _stop.Place(At.Middle, IsPortrait ? 0 : 340, IsPortrait ? -392 : -60);
        _close = new RoundButton(root, "ui/round-close", 76, OnCloseButtonPressed).Place(At.TopRight, -62, -62);
        if (!_isFreeSpin)
            CoinCounter.AddTo(root);
        ShowStop();
    }

    /// <summary>The button lights up once the wheel has its speed, and is heard before.</summary>
    private void ShowStop()
    {
        _stop.IsEnabled = !_isSpinStop;
        if (_isTurning)
            _stop.Look = _isFreeSpin ? ButtonLook.Green : ButtonLook.Orange;
        _close.IsEnabled = !_isSpinStop;
        _close.Face.Sprite = Host.Assets.Sprite(_isSpinStop ? "ui/round-close-grey" : "ui/round-close");
    }

    /// <summary>The pointer ticks whenever a line between two segments passes.</summary>
    private void Turn(double angle)
    {
        var before = MathF.Floor(_angle / Segment + 0.5f);
        _angle = (float)angle;
        _wheel.Turn = _angle;
        if (MathF.Floor(_angle / Segment + 0.5f) == before)
            return;
        Host.Sound.Play("collisionSound");
        _pointer.StopTweens();
        _pointer.Turn = PointerKick;
        _pointer.TurnTo(0, 0.15).SetEase(Ease.OutQuad);
    }
}
