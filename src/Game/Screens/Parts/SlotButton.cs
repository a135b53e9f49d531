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
    private readonly UiImage _lock;
    private UiRect? _price;

    public SlotButton(GameObject parent, string picture, float size, Action action)
        : base(parent, "ui/slot", new(size), action)
    {
        Delay = 0;
        BlockTime = 0.3;
        Picture = new UiImage(Face, picture) { Size = new(size * 0.7f), Position = new(0, 4) };
        _check = new UiImage(Face, "ui/check") { Size = new(size * 0.42f), IsOn = false }.Place(At.TopRight, -14, -12);
        _badge = new UiImage(Face, "ui/badge-count") { IsOn = false }.Place(At.BottomRight, -14, 20);
        _badge.Scale = new(MathF.Min(1, size / 112));
        _count = new UiText(_badge, "", Ink.Plain with { Colour = Colour.White }) { Size = new(40), LeastSize = 20 };
        _count.Place(At.Middle, 0, 1);
        _lock = new UiImage(Face, "ui/lock") { Size = new(size * 0.4f), IsOn = false }
            .Place(At.BottomRight, size * -0.2f, size * 0.23f);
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

    /// <summary>The number on the badge, a plus for 0: a tap sells more; none: no badge.</summary>
    public int? Amount
    {
        get;
        set
        {
            field = value;
            _badge.IsOn = value is not null && !IsChosen;
            _count.Text = value == 0 ? "+" : value?.ToString(CultureInfo.InvariantCulture) ?? "";
        }
    }

    /// <summary>Not open yet: a pale picture with a padlock, and a tap only shakes it.</summary>
    public bool IsLocked
    {
        get;
        set
        {
            field = value;
            IsEnabled = !value;
            _lock.IsOn = value;
            Picture.Tint = value ? Colour.White.WithAlpha(0.4f) : Colour.White;
        }
    }

    /// <summary>What one costs in coins, below the picture; 0: nothing is shown.</summary>
    public int Price
    {
        get;
        set
        {
            field = value;
            _price?.Destroy();
            _price = null;
            Picture.Position = new(0, value > 0 ? Size.Y * 0.13f : 4);
            Picture.Size = new(Size.Y * (value > 0 ? 0.6f : 0.7f));
            if (value == 0)
                return;
            var height = Size.Y * 0.23f;
            _price = new UiRect(Face, "Price").Place(At.Bottom, 0, Size.Y * 0.225f);
            var number = new UiText(_price, Numbers.Wide(value), Ink.Count with { Size = height }) { Hugs = true };
            number.Place(At.Middle, height * 0.6f);
            new UiImage(_price, "ui/coin") { Size = new(height) }
                .Place(At.Middle, -number.Size.X / 2 - height * 0.06f);
        }
    }

    protected override bool IsPaid => Price > 0;
}
