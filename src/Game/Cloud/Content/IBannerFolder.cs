namespace Marrowbloom.Game.Cloud.Content;

/// <summary>Where the banners of the makers' other games are kept; the area that shows them provides it.</summary>
public interface IBannerFolder
{
    bool CheckIfBannerExists(string bannerName);

    /// <summary>Keeps a checked picture under a checked name.</summary>
    void SaveBannerToPath(byte[] picture, string bannerName);
}
