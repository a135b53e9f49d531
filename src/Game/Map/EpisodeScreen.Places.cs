using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map;

// Where the buttons stand around the map: in a lane along either edge, which the path never enters.
public sealed partial class EpisodeScreen
{
    // below the lives, and below the side panel's tabs
    private const float LeftTop = 122;
    private const float RightTop = 388;

    private static IReadOnlyList<Addition> OnMainMap(Place<Addition> place) =>
        Where(place, () => UserProfile.IsMainMap);

    private static IReadOnlyList<Addition> Where(Place<Addition> place, Func<bool> isItsMap) =>
        [.. place.Select(one => one with { IsShown = () => isItsMap() && one.IsShown() })];

    private static void AddSideButtons(UiRect root, EpisodeScrollManager scroll)
    {
        var (places, cell) = (MapPlaces.Instance, EventButton.Cell);
        var lane = (root.Size.X - (EpisodeMap.Width - 2 * EpisodeMap.Verge) * scroll.Scale.X) / 2;
        var scale = MathF.Min(1, lane / cell.X);
        var margin = Math.Clamp((lane - cell.X) / 2, 0, 12);
        var middle = margin + cell.X / 2 * scale;
        var corner = cell.Y * scale + 10;

        var sales = Where(places.RightButtons, () => UserProfile.IsMainMap || MapPlaces.IsSpecialEventMap);
        AddColumn(OnMainMap(places.LeftButtons), root.Size.Y - LeftTop - corner, At.TopLeft, margin, -LeftTop);
        AddColumn(sales, root.Size.Y - RightTop - corner, At.TopRight, -margin, -RightTop);
        AddColumn(OnMainMap(places.CornerButtons), cell.Y * scale, At.BottomLeft, margin, 8);

        new FrameButton(root, scroll) { Scale = new(scale) }.Place(At.BottomRight, -middle, corner / 2);
        if (scroll.Map.Event is not { } eventMap)
            return;
        new RoundButton(root, "ui/round-back", 96 * scale, LeaveEvent).Place(At.TopLeft, middle, -LeftTop - 56);
        if (eventMap.Time is { } time)
            new TimePlate(root, time).Place(At.TopRight, -TimePlate.Width / 2 - 10, -126);
        var chest = new Addition(
            () => eventMap.Chest is not null && scroll.SideOf(scroll.Map.SectionLevels + 1) != 0,
            place => _ = new EventButton(place, eventMap.Chest!, eventMap.OnChestPressed));
        AddColumn([chest], cell.Y * scale, At.TopRight, -margin, -170);

        void AddColumn(IReadOnlyList<Addition> buttons, float height, Vector2 from, float x, float y) =>
            new Strip(root, buttons, cell, height / scale, isUpright: true, from) { Scale = new(scale) }
                .Place(from, x, y);
    }

    private static void AddTopButtons(UiRect buttons) =>
        new Strip(buttons, OnMainMap(MapPlaces.Instance.TopButtons), new(88), buttons.Size.X - 550, false, At.TopLeft)
            .Place(At.TopLeft, 450, -6);
}
