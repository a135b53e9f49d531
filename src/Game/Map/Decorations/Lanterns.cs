using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map.Decorations;

/// <summary>Lets night fall on a map, and lights its lamps.</summary>
internal static class Lanterns
{
    private const string Lamp = "props/things-lamp";

    // where the flame is, as a share of the lamp's height
    private const float FlameHeight = 0.82f;

    private static readonly Colour Night = Colour.Hex("#A69DF0");
    private static readonly Colour Flame = Colour.Hex("#FFD772");

    public static void Light(MapPicture picture, UiRect air, SectionPlan plan)
    {
        picture.Tint = Night;
        foreach (var lamp in plan.Props.Where(prop => prop.Sprite.Name.StartsWith(Lamp, StringComparison.Ordinal)))
        {
            var flame = lamp.Foot with { Y = float.Lerp(lamp.Foot.Y, lamp.Box.Most.Y, FlameHeight) };
            foreach (var (size, alpha) in new[] { (300f, 0.5f), (90f, 1f) })
            {
                var glow = new UiImage(air, "icons/event-glow") { Size = new(size), Tint = Flame, Alpha = alpha };
                glow.Place(At.BottomLeft, flame.X, flame.Y);
                glow.ScaleTo(1.12f, air.Host.Effects.Next(1.2f, 2f)).SetEase(Ease.InOutSine).SetLoops(-1, back: true);
            }
        }
    }
}
