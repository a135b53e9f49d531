using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.Parts;

/// <summary>A prize leaves its box in a high arc and lands in its place in the window's row.</summary>
internal static class PrizeArc
{
    public const double FlightTime = 0.9;

    // in units of the world
    private const float Height = 2.5f;

    /// <param name="root">The window's, so that the prize flies above all.</param>
    /// <param name="box">It has just sprung open.</param>
    /// <param name="target">The prize's picture in the row, which is off until then.</param>
    public static void Throw(UiRect root, UiImage box, CountedPicture target)
    {
        var (from, to) = (box.ToWorld(new(0, box.Size.Y * (0.5f - box.Pivot.Y))), target.WorldPosition);
        var piece = new UiImage(root) { Size = target.Size, Scale = new(0.5f), WorldPosition = from };
        piece.Sprite = target.Sprite;
        piece.ScaleTo(1, FlightTime).SetEase(Ease.Linear);
        piece.Count(0, 1, FlightTime, share => piece.WorldPosition =
            Vector2.Lerp(from, to, (float)share) + new Vector2(0, Height * MathF.Sin(MathF.PI * (float)share)))
            .SetEase(Ease.Linear).OnEnd(() =>
            {
                target.IsOn = true;
                piece.Host.Sound.Play("collectPunch1");
                target.Punch(new(0.2f), 0.3, swings: 1);
                piece.Destroy();
            });
    }
}
