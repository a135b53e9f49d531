using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>Three stars, the middle one larger; those that were earned are golden.</summary>
public sealed class StarRow : UiRect
{
    private readonly UiImage[] _stars = new UiImage[3];

    /// <param name="parent">What it stands on.</param>
    /// <param name="earned">How many are golden.</param>
    /// <param name="height">The height of the middle one.</param>
    public StarRow(GameObject parent, int earned, float height = 118)
        : base(parent)
    {
        Size = new(height * 2.4f, height);
        for (var i = 0; i < 3; i++)
        {
            var side = i - 1;
            _stars[i] = new UiImage(this, i < earned ? "ui/star-full" : "ui/star-empty")
            {
                Size = new(side == 0 ? height : height * 0.78f),
                Position = new(side * height * 0.8f, side == 0 ? 0 : -height * 0.07f),
                Turn = side * -10,
            };
        }
    }

    /// <summary>Stands the stars on top of a result's frame, before turning rays.</summary>
    public static StarRow Crown(UiRect root, Sheet sheet, int earned)
    {
        var height = sheet.IsWide ? 190 : 224;
        var stars = new StarRow(sheet, earned, height).Place(At.Top, 0, sheet.Headroom + height * 0.52f);
        stars.SetSiblingIndex(0);
        sheet.Headroom += height;
        Sunburst.Behind(root, stars);
        return stars;
    }

    /// <summary>Lets a star become golden: a new one grows on the empty one, and sparks fly.</summary>
    public void Earn(int index)
    {
        var star = new UiImage(_stars[index], "ui/star-full") { Size = _stars[index].Size, Scale = new(0.01f) };
        star.ScaleTo(1.25f, 0.23).SetEase(Ease.OutQuad).OnEnd(() => star.ScaleTo(1, 0.15).SetEase(Ease.InOutSine));
        Petals.Spark(star);
        Petals.Twinkle(star, after: 1.5f - 0.4f * index);
    }
}
