namespace Marrowbloom.Game.App.Outside.Adverts;

/// <summary>One advert network.</summary>
public interface IAdverts
{
    Answer<Done> Load(AdKind kind, string unit);

    /// <summary>Waits for the player.</summary>
    Answer<AdEnd> Show(AdKind kind, string unit);

    /// <summary>Shows a banner until it is disposed of.</summary>
    IDisposable Banner(BannerPlace place, BannerSize size, string unit);
}
