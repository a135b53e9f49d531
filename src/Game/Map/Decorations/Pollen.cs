/*
 * Strews one strip of glowing specks for each entry in Layers and hands it back with its move
 * factor, by which Scrolling_Event shifts the strip as the map scrolls.
 */
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.Map.Sections;

namespace Marrowbloom.Game.Map.Decorations;

/// <summary>Specks of light in the air above an event's map. The larger ones are nearer.</summary>
internal static class Pollen
{
    private const float Gap = 130;

    private static readonly Colour Gold = Colour.Hex("#FFF3B8");
    private static readonly (float Size, float MoveFactor)[] Layers = [(30, 0.2f), (52, 0.5f)];

    public static MovePositionDetailsNew[] Strew(UiRect air, float mapHeight) =>
        [.. Layers.Select(layer => Strew(air, mapHeight, layer.Size, layer.MoveFactor))];

    private static MovePositionDetailsNew Strew(UiRect air, float mapHeight, float size, float moveFactor)
    {
        var layer = new UiRect(air) { Anchor = At.BottomLeft };
        // A layer runs ahead by moveFactor of the scroll, so it needs that much more height than
        // the map: 1300 with factor 0.5 gives 1950, which is specks 0 to 14.
        for (var i = 0; i * Gap < mapHeight * (1 + moveFactor); i++)
        {
            var across = ((i * 0.618f + moveFactor) % 1 - 0.5f) * EpisodeMap.GroundWidth + EpisodeMap.Width / 2;
            var speck = new UiImage(layer, "icons/event-glow") { Size = new(size), Tint = Gold };
            speck.Position = new(across, i * Gap);
        }

        return new(layer, moveFactor);
    }
}
