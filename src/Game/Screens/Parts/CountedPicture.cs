using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>A picture with a number at its lower right: something to collect, or to get.</summary>
public sealed class CountedPicture : UiImage
{
    private readonly UiText _count;
    private readonly float _edge;
    private readonly float _room;

    /// <param name="parent">What it stands on.</param>
    /// <param name="picture">The picture's path.</param>
    /// <param name="size">Its width and height.</param>
    /// <param name="count">
    /// The number as it is written; empty: the picture alone; null: a tick, as nothing is left to do.
    /// </param>
    /// <param name="overhang">How far the number stands out, as a share of the size.</param>
    /// <param name="room">How wide a long one may be, which then stands out to both sides; 0: as wide as any.</param>
    public CountedPicture(
        GameObject parent, string picture, float size, string? count = "", float overhang = 0.2f, float room = 0)
        : base(parent, picture)
    {
        Size = new(size);
        var style = Ink.Count with { Size = size * 0.5f, RimWidth = size * 0.055f };
        _count = new UiText(this, "", style) { Hugs = true };
        _edge = size * overhang;
        _room = MathF.Max(room, Usual);
        _count.From(At.BottomRight);
        Amount = count ?? "";
        if (count is null)
            new UiImage(this, "ui/check") { Size = new(size * 0.6f) }.Place(At.BottomRight, -size * 0.1f, size * 0.14f);
    }

    private float Usual => Size.X * 0.8f + _edge;

    public string Amount
    {
        get => _count.Text;
        set
        {
            _count.Text = value;
            // a long one would run into its neighbour's and be read with it as one number
            _count.Scale = new(_room / MathF.Max(_room, _count.Size.X));
            var surplus = MathF.Max(0, MathF.Min(_room, _count.Size.X) - Usual);
            _count.Place(At.BottomRight, _edge + surplus / 2, Size.X * -0.12f);
        }
    }
}
