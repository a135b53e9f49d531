using System.Globalization;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>The moves that are left. It beats while there are only a few.</summary>
internal sealed class MovesDisc : UiImage
{
    private const int Few = 3;

    private static readonly Colour Pale = Colour.Hex("#FFE0B0");
    private static readonly Colour Warning = Colour.Hex("#FF8A7A");

    private readonly UiText _count;
    private Tween? _beat;
    private Tween? _swell;

    /// <param name="parent">Where it is shown.</param>
    /// <param name="moves">How many there are; nothing in a level without a limit.</param>
    public MovesDisc(GameObject parent, int? moves)
        : base(parent, "ui/moves")
    {
        _ = new Label(this, Texts.Get("txtMoves"), Ink.Plain with { Size = 26, Colour = Pale }, new(100, 38))
        {
            Position = new(0, 28),
        };
        _count = new UiText(this, "", Ink.Rimmed(54, 3.5f, Ink.Plum)) { Size = new(76, 72), LeastSize = 30 };
        _count.Position = new(0, -15);
        if (moves is { } left)
            Show(left);
        else
            _count.Text = "∞";
    }

    public void Show(int left)
    {
        _count.Text = Math.Max(left, 0).ToString(CultureInfo.InvariantCulture);
        if (_swell is null or { IsOver: true })
            _swell = _count.Punch(new(0.18f), 0.3, swings: 1);
        _beat?.Stop();
        _count.Scale = new(1);
        _count.Tint = left is > 0 and <= Few ? Warning : Colour.White;
        if (left is > 0 and <= Few)
            _beat = _count.ScaleTo(1.16f, 0.45).SetEase(Ease.InOutSine).SetLoops(-1, back: true);
    }
}
