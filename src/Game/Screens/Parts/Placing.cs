using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>Puts parts where they belong, so that a layout reads as a list of things and places.</summary>
public static class Placing
{
    /// <summary>Ties the part to a point of its parent; x leads right from there and y up.</summary>
    public static T Place<T>(this T part, Vector2 anchor, float x = 0, float y = 0)
        where T : UiRect
    {
        part.Anchor = anchor;
        part.Position = new(x, y);
        return part;
    }

    /// <summary>Lets the part slide to its place from so far away.</summary>
    public static void SlideFrom(this UiRect part, Vector2 away, double seconds = 0.3, double delay = 0)
    {
        var place = part.Position;
        part.Position += away;
        part.MoveTo(place, seconds).SetEase(Ease.OutBack).SetDelay(delay);
    }

    /// <summary>Lets the part begin, not stand with its middle, at its place.</summary>
    public static T From<T>(this T part, Vector2 pivot)
        where T : UiRect
    {
        part.Pivot = pivot;
        return part;
    }
}
