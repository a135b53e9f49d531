using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map.Sections;

namespace Marrowbloom.Game.Map.Decorations;

/// <summary>A bee that flies from flower to flower and drops pollen at each. In the cold it sleeps.</summary>
internal sealed class HoneyBee : Component
{
    private const double FlightTime = 1.8;

    // it hovers so high above a flower
    private const float Height = 26;

    private static readonly string[] Flowers =
        ["plants-daisy", "plants-tulip", "plants-sunflower", "plants-rose", "plants-lavender"];

    private readonly MapPicture _map;
    private readonly UiRect _air;
    private readonly UiImage _bee;
    private readonly EpisodeScrollManager _scroll;
    private readonly SeasonalPicture _pictures;

    public HoneyBee(EpisodeScrollManager scroll, MapPicture map, UiRect air)
    {
        _scroll = scroll;
        _map = map;
        _air = air;
        _pictures = new(air.Host.Assets, "things-bee");
        _bee = new UiImage(air) { IsOn = false, Anchor = At.BottomLeft };
    }

    protected override void OnShow()
    {
        _bee.IsOn = false;
        if (!Host.IsHeadless)
            Run(CallBeeAnim());
    }

    private IEnumerator<Wait> CallBeeAnim()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            if (_map.Season is Season.Frost or Season.Winter)
            {
                _bee.IsOn = false;
                continue;
            }

            if (_map.PickInView(static prop => IsFlower(prop.Kind)) is not { } flower)
                continue;
            _bee.Sprite = _pictures.In(_map.Season);
            _bee.Size = _bee.Sprite.Size * 0.8f;
            var blossom = new Vector2(flower.Foot.X, flower.Box.Most.Y);
            FlyTo(blossom + new Vector2(0, Height));
            yield return Wait.Seconds(FlightTime);
            yield return Wait.Seconds(0.8);
            _scroll.Effects.Play(this, MapEffects.Pollen, _air.ToWorld(blossom));
            yield return Wait.Seconds(2);
        }
    }

    private static bool IsFlower(ReadOnlySpan<char> kind)
    {
        foreach (var flower in Flowers)
        {
            if (kind.StartsWith(flower, StringComparison.Ordinal))
                return true;
        }

        return false;
    }

    private void FlyTo(Vector2 place)
    {
        var (foot, top) = _map.View;
        if (!_bee.IsOn || _bee.Position.Y < foot || _bee.Position.Y > top)
        {
            // it was left behind: the next one comes in from the side
            _bee.IsOn = true;
            _bee.Position = place with { X = place.X < EpisodeMap.Width / 2 ? -60 : EpisodeMap.Width + 60 };
        }

        _bee.Scale = new(place.X < _bee.Position.X ? -1 : 1, 1);
        var above = (_bee.Position + place) / 2 + new Vector2(0, 70);
        _bee.MoveAlong(new EvenPath(_bee.Position, above, place), FlightTime).SetEase(Ease.InOutSine);
    }
}
