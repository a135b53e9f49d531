namespace Marrowbloom.Game.App.Outside.Adverts;

/// <summary>The shapes that networks make banners in.</summary>
public enum BannerSize
{
    /// <summary>A low strip.</summary>
    Banner,

    /// <summary>A box, six wide and five high.</summary>
    MediumRectangle,
}
