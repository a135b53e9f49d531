using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tournaments.Slot;

namespace Marrowbloom.Game.Tournaments.Points;

/// <summary>Points on their way to where they are counted.</summary>
internal static class Flights
{
    /// <summary>Seconds for which the player's frame waits for the stars.</summary>
    public const double StarsTime = 2;

    private const double GatherTime = 1;
    private const double FlightTime = 1.25;
    private const string Star = "ui/star-full";

    /// <summary>Moves a picture along a bow to a place in the world, where it is gone.</summary>
    public static void Curve(UiImage picture, Vector2 to, double seconds, Action landed) =>
        picture.FlyTo(to, seconds, bow: 0.18f).SetEase(Ease.InSine).OnEnd(() =>
        {
            picture.Destroy();
            landed();
        });

    public static void Land(UiImage badge, bool doScale = true)
    {
        badge.Host.Sound.Play("a_starCollect");
        if (!doScale)
            return;
        badge.Scale = new(1.25f);
        badge.ScaleTo(1, 0.25);
    }

    /// <summary>
    /// The five levels in a row are won. Their map has no side buttons: the tournament's comes for as long as the
    /// points fly to it.
    /// </summary>
    public static IEnumerator<Wait> LevelTournamentRewardsAnim(EpisodeScreen map, IContest contest, int points)
    {
        yield return Wait.Seconds(2); // the map's loading picture
        var button = new EventButton(map.Object, SmallPicture.Of(contest.Badge), contest.Time, () => { })
            .WithRank(() => contest.UserRank).Place(At.TopLeft, -80, -420);
        button.Add(new Fleeting());
        button.Run(Gather(button, contest == SlotTournaments.Star ? Star : contest.Badge, points));

        // they land while the player's frame gets ready for the chest
        yield return Wait.Seconds(1.2);
    }

    /// <summary>
    /// One of three stars or badges gathers with the others in the middle of the map, and flies to the button.
    /// </summary>
    public static void SlerpTournamentStar(
        EventButton button, int number, Vector2 from, bool doScaleButton, string picture = Star)
    {
        var star = new UiImage(Window.Of(button)!.Object, picture) { Size = new(120), Scale = new(0.3f) };
        star.WorldPosition = from;
        star.ScaleTo(1, GatherTime).SetEase(Ease.OutBack);
        star.MoveTo(new((number - 2) * 124, 40), GatherTime).SetEase(Ease.OutCubic);

        // the map may be left in mid-flight, and is kept
        star.Add(new Fleeting());
        star.After(GatherTime, () =>
        {
            if (!button.IsAlive)
            {
                star.Destroy();
                return;
            }

            star.Host.Sound.Play("a_starShow");
            star.ScaleTo(0.35f, FlightTime);
            Curve(star, button.Badge.WorldPosition, FlightTime, () =>
            {
                if (button.IsAlive)
                    Land(button.Badge, doScaleButton);
            });
        });
    }

    private static IEnumerator<Wait> Gather(EventButton button, string picture, int points)
    {
        var away = button.Position.X;
        button.MoveXTo(72, 0.4).SetEase(Ease.OutBack);
        for (var number = 1; number <= 3; number++)
        {
            yield return Wait.Seconds(0.35);
            SlerpTournamentStar(button, number, button.Parent!.WorldPosition, doScaleButton: true, picture);
        }

        yield return Wait.Seconds(1.55);
        new UiText(button, $"+{Numbers.Narrow(points)}", Ink.Rimmed(64, 6, Ink.Plum)) { Hugs = true }
            .Place(At.Bottom, 0, -34).Punch(new(0.3f), 0.4, swings: 1);
        yield return Wait.Seconds(1.6);
        button.MoveXTo(away, 0.3).SetEase(Ease.InBack).OnEnd(button.Destroy);
    }
}
