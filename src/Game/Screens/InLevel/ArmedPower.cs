using System.Numerics;
using Marrowbloom.Board;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>
/// While a power of the panel waits for its cell: all but the board lies in the dark, and a card tells what it does.
/// </summary>
internal sealed class ArmedPower : UiRect
{
    private const double SlideTime = 0.3;

    private readonly UiImage _card;
    private readonly Vector2 _away;

    /// <param name="root">The level's display; the card covers its bar.</param>
    /// <param name="power">What is armed.</param>
    /// <param name="picture">Its picture.</param>
    /// <param name="shape">How the display shares the screen with the board.</param>
    public ArmedPower(UiRect root, PanelPower power, string picture, DisplayShape shape)
        : base(root)
    {
        Power = power;
        Fill();
        var dusk = new Dusk(this);
        dusk.FadeTo(0.6f, SlideTime);
        _card = new UiImage(this, "ui/bar") { Size = shape.Bar };
        var title = Texts.Get($"txt_pwrPurchseTitle{(int)power}");
        var text = Texts.Get(power == PanelPower.Swap ? "txt_help_swappower_3" : $"txt_pwrPurchse{(int)power}");
        if (shape.IsUpright)
        {
            _card.From(At.Top).Place(At.Top, 0, -DisplayShape.Verge);
            var (width, height) = (shape.Bar.X - 208, shape.Bar.Y);
            _ = new UiImage(_card, picture) { Size = new(height * 0.65f) }.Place(At.Left, 92, 6);
            _ = new Label(_card, title, Ink.Rimmed(50, 5, Ink.Plum), new(width, 64)).Place(At.Top, 68, height * -0.24f);
            _ = new Label(_card, text, Ink.Plain, new(width, height * 0.46f), isLong: true)
                .Place(At.Top, 68, height * -0.62f);
            _away = new(0, 260);
        }
        else
        {
            _card.From(At.BottomLeft).Place(At.BottomLeft, shape.LeftVerge, 48);
            _ = new UiImage(_card, picture) { Size = new(160) }.Place(At.Top, 0, -160);
            _ = new Label(_card, title, Ink.Rimmed(46, 5, Ink.Plum), new(220, 110)).Place(At.Top, 0, -310);
            _ = new Label(_card, text, Ink.Plain, new(216, 240), isLong: true).Place(At.Top, 0, -480);
            _away = new(-308 - shape.LeftVerge, 0);
        }

        _card.SlideFrom(_away, SlideTime);
    }

    public PanelPower Power { get; }

    public void Leave()
    {
        _card.MoveBy(_away, SlideTime).SetEase(Ease.InCubic);
        this.FadeTo(0, SlideTime).OnEnd(Destroy);
    }
}
