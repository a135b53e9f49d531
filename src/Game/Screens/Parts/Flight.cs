using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>Moves a picture in a bow from where it is to a place in the world.</summary>
public static class Flight
{
    /// <summary>Bows to the right of its way, by a share of that way's length.</summary>
    public static Tween FlyTo(this UiRect picture, Vector2 to, double seconds, float bow)
    {
        var way = to - picture.WorldPosition;
        return Fly(picture, to, seconds, new Vector2(way.Y, -way.X) * bow);
    }

    /// <summary>For what rises to a counter: swerves sideways, by a share of the height that it gains.</summary>
    public static Tween RiseTo(this UiRect picture, Vector2 to, double seconds, float swerve) =>
        Fly(picture, to, seconds, new(swerve * (to.Y - picture.WorldPosition.Y), 0));

    private static Tween Fly(UiRect picture, Vector2 to, double seconds, Vector2 bend)
    {
        var from = picture.WorldPosition;
        return picture.MoveAlong(new EvenPath(from, (from + to) / 2 + bend, to), seconds, isWorld: true);
    }
}
