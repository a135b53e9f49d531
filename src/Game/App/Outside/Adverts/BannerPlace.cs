namespace Marrowbloom.Game.App.Outside.Adverts;

/// <summary>The edge of the screen at which a banner stands.</summary>
public enum BannerPlace
{
    Top,
    Bottom,
}
