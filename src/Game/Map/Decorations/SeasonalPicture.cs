using Marrowbloom.Engine.Assets;
using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Map.Decorations;

/// <summary>
/// What flies over the map, drawn anew by each season. It comes from the page of all that stands on the map then, so
/// that no other has to be kept for it.
/// </summary>
/// <param name="assets">Where the pictures are.</param>
/// <param name="name">Such as "sky-cloud".</param>
internal sealed class SeasonalPicture(AssetStore assets, string name)
{
    private readonly Sprite?[] _pictures = new Sprite?[(int)Season.Feast + 1];

    public Sprite In(Season season) =>
        _pictures[(int)season] ??= assets.SpriteOrBlank($"{season.Of("props")}/{name}");
}
