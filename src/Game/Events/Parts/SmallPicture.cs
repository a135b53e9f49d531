namespace Marrowbloom.Game.Events.Parts;

/// <summary>
/// Badges, cups and boxes have small copies on the interface's page, so that the map and a level's display draw them in
/// one go with the plates around them. <c>content/art/pages.txt</c> lists them.
/// </summary>
public static class SmallPicture
{
    public static string Of(string picture) => picture.Insert("icons/".Length, "small-");
}
