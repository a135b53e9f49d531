namespace Marrowbloom.Game.App.Outside.Adverts;

/// <summary>One advert network.</summary>
public interface IAdverts
{
    Answer<Done> Load(AdKind kind, string unit);

    /// <summary>Waits for the player.</summary>
    /// <param name="kind">What is shown.</param>
    /// <param name="unit">The network's name for its place.</param>
    /// <param name="appeared">Called when it stands on the screen: until then the game keeps its input shut.</param>
    Answer<AdEnd> Show(AdKind kind, string unit, Action appeared);

    /// <summary>Shows a banner until it is disposed of.</summary>
    IDisposable Banner(BannerPlace place, BannerSize size, string unit);
}
