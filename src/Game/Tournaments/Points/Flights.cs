using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;

namespace Marrowbloom.Game.Tournaments.Points;

/// <summary>Points on their way to where they are counted.</summary>
internal static class Flights
{
    /// <summary>Seconds for which the player's frame waits for the stars.</summary>
    public const double StarsTime = 2;

    /// <summary>Moves a picture along a bow to a place in the world, where it is gone.</summary>
    public static void Curve(UiImage picture, Vector2 to, double seconds, Action landed)
    {
        var from = picture.WorldPosition;
        var bend = new Vector2(to.Y - from.Y, from.X - to.X) * 0.18f;
        picture.MoveAlong(new EvenPath(from, (from + to) / 2 + bend, to), seconds, isWorld: true)
            .SetEase(Ease.InSine).OnEnd(() =>
            {
                picture.Destroy();
                landed();
            });
    }

    public static void Land(UiImage badge)
    {
        badge.Host.Sound.Play("a_starCollect");
        badge.Scale = new(1.25f);
        badge.ScaleTo(1, 0.25);
    }

    /// <summary>
    /// A star that was just won gathers with the others in the middle of the map, and flies to the button.
    /// </summary>
    public static void SlerpTournamentStar(EventButton button, int number, Vector2 from)
    {
        var star = new UiImage(Window.Of(button)!.Object, "ui/star-full") { Size = new(120), Scale = new(0.3f) };
        star.WorldPosition = from;
        star.ScaleTo(1, 0.8).SetEase(Ease.OutBack);
        star.MoveTo(new((number - 2) * 124, 40), 0.8).SetEase(Ease.OutCubic);

        // the map may be left in mid-flight, and is kept
        star.Add(new Fleeting());
        star.After(1, () =>
        {
            if (!button.IsAlive)
            {
                star.Destroy();
                return;
            }

            star.Host.Sound.Play("a_starShow");
            star.ScaleTo(0.35f, 0.9);
            Curve(star, button.Badge.WorldPosition, 0.9, () =>
            {
                if (button.IsAlive)
                    Land(button.Badge);
            });
        });
    }

    private sealed class Fleeting : Component
    {
        protected override void OnHide() => Object.Destroy();
    }
}
