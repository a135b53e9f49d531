using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map;

// Where the buttons of the areas stand around the map.
public sealed partial class EpisodeScreen
{
    // clear of the way back to the player's level, of the side panel's tabs, and of the corner
    private const float LeftTop = 228;
    private const float RightTop = 388;
    private const float Foot = 150;

    private static IReadOnlyList<Addition> OnMainMap(Place<Addition> place) => Where(place, () => MapPlaces.IsMainMap);

    private static IReadOnlyList<Addition> Where(Place<Addition> place, Func<bool> isItsMap) =>
        [.. place.Select(one => one with { IsShown = () => isItsMap() && one.IsShown() })];

    private static void AddSideButtons(UiRect root)
    {
        var (places, height) = (MapPlaces.Instance, root.Size.Y);
        new Strip(root, OnMainMap(places.LeftButtons), EventButton.Cell, height - LeftTop - Foot, true, At.TopLeft)
            .Place(At.TopLeft, 4, -LeftTop);
        var sales = Where(places.RightButtons, () => MapPlaces.IsMainMap || MapPlaces.IsSpecialEventMap);
        new Strip(root, sales, EventButton.Cell, height - RightTop - 20, true, At.TopRight)
            .Place(At.TopRight, -4, -RightTop);
        new Strip(root, OnMainMap(places.CornerButtons), new(140), 420, false, At.BottomLeft).Place(At.BottomLeft, 112, 6);
    }

    private static void AddTopButtons(UiRect buttons) =>
        new Strip(buttons, OnMainMap(MapPlaces.Instance.TopButtons), new(88), buttons.Size.X - 550, false, At.TopLeft)
            .Place(At.TopLeft, 450, -6);
}
