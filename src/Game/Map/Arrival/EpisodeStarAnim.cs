using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map.Arrival;

/// <summary>Lets the stars of a level that was just won drop onto its button, one after the other.</summary>
internal sealed class EpisodeStarAnim(EpisodeScrollManager scroll)
{
    private const double Beat = 0.175;
    private const double DropTime = 0.35;

    // on the stars that the button's own picture shows
    private static readonly (float X, float Y)[] StarPositions = [(-29, -32), (0, -36), (29, -32)];

    public IEnumerator<Wait> StartStarAnimation(LevelButton button, int level)
    {
        if (scroll.Map.Event is { IsOneWay: true })
        {
            button.Tick();
            yield break;
        }

        var stars = Math.Clamp(UserProfile.GetLevelData(level, scroll.Map.Theme)?.LevelStar ?? 1, 1, 3);
        for (var i = 1; i <= stars; i++)
        {
            yield return Wait.Seconds(Beat);
            Drop(button, i);
        }
    }

    private void Drop(LevelButton button, int number)
    {
        var (x, y) = StarPositions[number - 1];
        var star = new UiImage(button.Face, "ui/star-full") { Size = new(34), Scale = new(3.2f), Alpha = 0 };
        star.Place(At.Middle, x, y);
        star.FadeTo(1, DropTime / 2);
        star.ScaleTo(1, DropTime).SetEase(Ease.InCubic).OnEnd(() =>
        {
            button.Stars = number;
            button.Host.Sound.Play("starAnim");
            scroll.Effects.Play(button, MapEffects.StarLanded, star.WorldPosition);
            MapPlaces.Instance.StarLanded.Emit((number, star.WorldPosition));
            star.Destroy();
        });
    }
}
