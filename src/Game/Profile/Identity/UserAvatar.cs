namespace Marrowbloom.Game.Profile.Identity;

/// <summary>All pictures that a player can choose from.</summary>
public static class UserAvatar
{
    public static readonly IReadOnlyList<AvatarImages> All =
    [
        new(1, "icons/avatar-aubergine"),
        new(2, "icons/avatar-bee"),
        new(3, "icons/avatar-beetroot"),
        new(4, "icons/avatar-broccoli"),
        new(5, "icons/avatar-carrot"),
        new(6, "icons/avatar-cat"),
        new(7, "icons/avatar-corn"),
        new(8, "icons/avatar-frog"),
        new(9, "icons/avatar-hedgehog"),
        new(10, "icons/avatar-ladybird"),
        new(11, "icons/avatar-mole"),
        new(12, "icons/avatar-mushroom"),
        new(13, "icons/avatar-onion"),
        new(14, "icons/avatar-peas"),
        new(15, "icons/avatar-pumpkin"),
        new(16, "icons/avatar-rabbit"),
        new(17, "icons/avatar-robin"),
        new(18, "icons/avatar-snail"),
        new(19, "icons/avatar-squirrel"),
        new(20, "icons/avatar-tomato"),
    ];

    /// <summary>The path of an avatar's picture; none for an id that this version doesn't know.</summary>
    public static string? PictureOf(int avatarId) =>
        All.FirstOrDefault(avatar => avatar.AvatarId == avatarId)?.AvatarImage;
}
