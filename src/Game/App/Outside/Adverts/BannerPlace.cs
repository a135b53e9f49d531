namespace Marrowbloom.Game.App.Outside.Adverts;

/// <summary>Where on the screen a banner stands.</summary>
public enum BannerPlace
{
    Top,
    Bottom,
    TopLeft,
    TopRight,
    BottomLeft,
    BottomRight,
    Center,
}
