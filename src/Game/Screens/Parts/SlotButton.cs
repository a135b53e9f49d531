using System.Globalization;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>A card to choose: its picture, how many the player has, and a tick while it is chosen.</summary>
public sealed class SlotButton : GatedButton
{
    private readonly UiImage _check;
    private readonly UiImage _badge;
    private readonly UiText _count;

    public SlotButton(GameObject parent, string picture, float size, Action action)
        : base(parent, "ui/slot", new(size), action)
    {
        Delay = 0;
        BlockTime = 0.3;
        Picture = new UiImage(Face, picture) { Size = new(size * 0.7f), Position = new(0, 4) };
        _check = new UiImage(Face, "ui/check") { Size = new(size * 0.42f), IsOn = false }.Place(At.TopRight, -14, -12);
        _badge = new UiImage(Face, "ui/badge-count") { IsOn = false }.Place(At.BottomRight, -14, 20);
        _count = new UiText(_badge, "", Ink.Plain with { Colour = Colour.White }) { Size = new(40), LeastSize = 20 };
        _count.Place(At.Middle, 0, 1);
    }

    public UiImage Picture { get; }

    public bool IsChosen
    {
        get;
        set
        {
            field = value;
            _check.IsOn = value;
            _badge.IsOn = !value && Amount is not null;
            Face.Sprite = Host.Assets.Sprite(value ? "ui/slot-on" : "ui/slot");
        }
    }

    /// <summary>The number on the badge; none: no badge.</summary>
    public int? Amount
    {
        get;
        set
        {
            field = value;
            _badge.IsOn = value is not null && !IsChosen;
            _count.Text = value?.ToString(CultureInfo.InvariantCulture) ?? "";
        }
    }
}
