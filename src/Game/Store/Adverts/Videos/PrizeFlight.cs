using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Adverts.Videos;

/// <summary>A prize that rises from its box and flies to where it counts, above all windows.</summary>
internal static class PrizeFlight
{
    /// <param name="picture">What flies.</param>
    /// <param name="from">Where it comes out, in the world.</param>
    /// <param name="to">Where it lands; asked when it sets off.</param>
    /// <param name="hover">Seconds for which it shows itself.</param>
    /// <param name="flight">Seconds on its way.</param>
    public static void Start(string picture, Vector2 from, Func<Vector2> to, double hover, double flight)
    {
        var prize = new UiImage(GameUIController.Instance.Canvas, picture) { Size = new(170), Scale = new(0.35f) };
        prize.WorldPosition = from;
        prize.ScaleTo(1, hover).SetEase(Ease.OutSine);
        prize.MoveTo(prize.Position + new Vector2(0, 200), 0.3).SetEase(Ease.OutQuad);
        Petals.Spark(prize);
        prize.After(hover, () =>
        {
            prize.ScaleTo(0.36f, flight).SetEase(Ease.InSine);
            prize.FlyTo(to(), flight, bow: 0.3f).SetEase(Ease.InSine).OnEnd(prize.Destroy);
        });
    }
}
