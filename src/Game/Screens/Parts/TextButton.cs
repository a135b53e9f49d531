using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>A coloured button with a word on it, and a price where it costs coins.</summary>
public class TextButton : GatedButton
{
    /// <summary>The button that a window is about.</summary>
    public static readonly Vector2 Main = new(350, 125);

    /// <summary>Other buttons of a window.</summary>
    public static readonly Vector2 Side = new(240, 104);

    private const float Gap = 8;

    // a word on a button never breaks, so it may get smaller than others
    private const float LeastTextSize = 22;

    private static readonly Colour Pale = Colour.Hex("#F7F0F2");

    private readonly string _text;
    private UiRect? _writing;

    public TextButton(GameObject parent, ButtonLook look, string text, Action action, Vector2? size = null)
        : base(parent, look.Picture, size ?? Side, action)
    {
        _text = text;
        Look = look;
    }

    public ButtonLook Look
    {
        get;
        set
        {
            field = value;
            Write();
        }
    }

    /// <summary>What it costs in coins; 0: nothing. No tap pays that began before the price was there.</summary>
    public int Price
    {
        get;
        set
        {
            field = value;
            NeedsFreshTap |= value > 0;
            Write();
        }
    }

    /// <summary>A picture before the word.</summary>
    public string Icon
    {
        get;
        set
        {
            field = value;
            Write();
        }
    } = "";

    public override bool IsEnabled
    {
        get;
        set
        {
            field = value;
            Write();
        }
    } = true;

    protected override bool IsPaid => Price > 0;

    private void Write()
    {
        var look = IsEnabled ? Look : ButtonLook.Grey;
        var height = Size.Y;
        var style = Ink.Rimmed(height * 0.61f, MathF.Max(4, height * 0.044f), look.Rim, drop: 1.5f);
        if (!IsEnabled)
            style = style with { Colour = Pale };
        Face.Sprite = Host.Assets.Sprite(look.Picture);
        _writing?.Destroy();
        _writing = new UiRect(Face, "Writing") { Position = new(0, height * 0.045f) };
        var icon = height * 0.6f;
        var room = new Vector2(Size.X - height * 0.55f, height * 0.78f);

        // the word takes what the pictures and the price leave
        var parts = new List<(UiRect Part, float Width)>();
        if (Icon.Length > 0)
            parts.Add((new UiImage(_writing, Icon) { Size = new(icon) }, icon));
        if (Price > 0)
        {
            var coin = height * 0.48f;
            var price = new UiText(_writing, Numbers.Wide(Price), style with { Size = height * 0.46f }) { Hugs = true };
            parts.Add((new UiImage(_writing, "ui/coin") { Size = new(coin) }, coin));
            parts.Add((price, price.Size.X));
        }

        room.X -= parts.Sum(part => part.Width + Gap);
        var word = new UiText(_writing, _text, style) { Size = room, LeastSize = LeastTextSize };
        parts.Insert(Icon.Length > 0 ? 1 : 0, (word, word.Extent.X));
        var x = -(parts.Sum(part => part.Width) + Gap * (parts.Count - 1)) / 2;
        foreach (var (part, width) in parts)
        {
            part.Position = new(x + width / 2, 0);
            x += width + Gap;
        }
    }
}
