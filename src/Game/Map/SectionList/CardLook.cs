using Marrowbloom.Game.Map.Sections;

namespace Marrowbloom.Game.Map.SectionList;

/// <summary>What tells a drawn section in the list.</summary>
/// <param name="Name">The number of its "txtMapName".</param>
/// <param name="Ground">The colour of its ground.</param>
/// <param name="Props">Things that stand in it, by the start of their names: a large one and two beside it.</param>
internal sealed record CardLook(int Name, string Ground, params string[] Props)
{
    // in the order of the map
    private static readonly CardLook[] All =
    [
        new(8, "#BCE788", "houses-mushroom", "trees-round", "plants-tulip"),
        new(9, "#CDE783", "houses-barn", "trees-fruit", "things-crate"),
        new(6, "#C3E58C", "houses-pumpkin", "plants-sunflower", "crops-pumpkin"),
        new(3, "#B2E6A6", "houses-duck", "trees-willow", "plants-reed"),
        new(2, "#C6EFD6", "houses-glass", "plants-palm", "plants-tulip"),
        new(4, "#FBE0B4", "houses-bakery", "trees-tiers", "things-cup"),
        new(1, "#DCCBF4", "houses-berry", "trees-floss", "crops-strawberry"),
        new(5, "#FBE38E", "houses-hive", "plants-sunflower", "things-honey"),
        new(10, "#FFD2E4", "houses-stall", "things-lolly", "things-cake"),
        new(7, "#E4E58A", "things-scarecrow", "trees-poplar", "crops-sheaf"),
        new(11, "#B9E8C4", "houses-pavilion", "trees-balls", "plants-rose"),
    ];

    public static CardLook Of(int section) => All[EpisodeMap.DrawnAs(section) - 1];
}
