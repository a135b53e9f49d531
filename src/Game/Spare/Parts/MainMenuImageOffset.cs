using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Game.Spare.Parts;

/// <summary>
/// A band of one picture, side by side, that drifts to the left without end. No screen wears it today.
/// </summary>
public sealed class MainMenuImageOffset : UiClip
{
    private const int Tiles = 23;
    private const double TilesPerSecond = 0.06;

    public MainMenuImageOffset(GameObject parent, string picture, Vector2 size)
        : base(parent)
    {
        Size = size;
        var tile = size with { X = size.X / Tiles };
        var band = new UiRect(this, "Band");
        for (var i = 0; i <= Tiles; i++)
            _ = new UiImage(band, picture) { Size = tile, Position = new((i + 0.5f) * tile.X - size.X / 2, 0) };
        band.MoveBy(new(-tile.X, 0), 1 / TilesPerSecond).SetEase(Ease.Linear).SetLoops(-1);
    }
}
