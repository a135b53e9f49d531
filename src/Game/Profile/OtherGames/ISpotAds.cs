namespace Marrowbloom.Game.Profile.OtherGames;

/// <summary>Who has the pictures of our other games and shows them. The profile keeps the list and says when.</summary>
public interface ISpotAds
{
    /// <summary>The list was read or replaced: the remote settings may choose each game's picture.</summary>
    void TakeBannerChoices();

    /// <summary>Offline, no download will tell how many pictures to wait for: the stored list does.</summary>
    void ExpectPictures(int count);

    /// <summary>Offline with a stored list: loads the pictures of the folder "Banners", if there is one.</summary>
    void LoadStoredBanners();

    /// <summary>Shows the map's banner, if the map is there, a picture has come and not too many were shown.</summary>
    void ShowOnMap();
}
