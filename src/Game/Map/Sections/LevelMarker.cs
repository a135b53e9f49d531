using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Particles;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Map.Sections;

/// <summary>Sparks that draw the eye to the level that comes next.</summary>
internal sealed class LevelMarker : UiRect
{
    private static readonly Spray Sparks = new()
    {
        Pictures = ["ui/star-full"],
        Count = 7,
        Over = 2.1f,
        Loops = true,
        Life = (1.2f, 2),
        Speed = (14, 34),
        Angle = (40, 140),
        Area = new(120, 50),
        Size = (10, 20),
        Growth = 0.4f,
        Spin = (-90, 90),
    };

    public LevelMarker(GameObject parent)
        : base(parent)
    {
        Anchor = At.BottomLeft;
        _ = new SprayObject(this, Sparks);
    }
}
