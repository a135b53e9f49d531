using System.Numerics;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Engine.Tests.Drawing;

/// <summary>Pictures without files: each page holds one, 128 units each way.</summary>
internal static class TestArt
{
    public static Sprite Picture(AtlasPage page) => new()
    {
        Name = "test",
        Page = page,
        Source = new PixelArea(0, 0, 64, 64),
        Size = new(128),
        Offset = Vector2.Zero,
        Extent = new(128),
        Pivot = new(64),
    };

    public static AtlasPage Page(string name) => new(name, 1024, 1024, "", static _ => { });
}
