using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Workbench.Live;

/// <summary>Who looks after the cloud, and now and then publishes what the packaged one lacks.</summary>
internal sealed class Operator(Computer computer, Diary diary, RandomStream chance)
{
    public void LookIn()
    {
        if (computer.Cloud is not { } cloud || chance.Next(200) >= 2)
            return;
        if (chance.Next(2) == 0)
            AnnounceVersion(cloud);
        else
            PublishAnotherGame(cloud);
    }

    private void AnnounceVersion(ICloud cloud)
    {
        diary.Note("a newer version is announced");
        cloud.Tables.Save(
            Tables.Constants, new Row { ["ConstantName"] = "Google_Update_Version", ["ConstantValue"] = "9.0.0" });
    }

    private void PublishAnotherGame(ICloud cloud)
    {
        diary.Note("another game is published");
        cloud.Tables.Save(
            Tables.OtherGames, new Row { ["GameName"] = Constants.ShortGameName, ["OtherGamePriority"] = "Pond" });
        cloud.Tables.Save(Tables.OtherGames, new Row
        {
            ["GameName"] = "Pond",
            ["PackageName"] = "com.example.pond",
            ["IconName"] = "Icon_Pond_Disabled.png,Icon_Pond_Enabled.png",
            ["BannerName"] = "pond.png",
        });
        var offers = Location.OfferBanners("mwb");
        var picture = cloud.Objects.Get(offers.Bucket, offers.KeyOf("CoinBanner1.png"), int.MaxValue);
        var (icons, banners) = (Location.SpotAds("MWBSpotAdBottomCornerIcon"), Location.SpotAds("banners&icons"));
        cloud.Objects.Put(icons.Bucket, icons.KeyOf("Icon_Pond_Disabled.png"), picture);
        cloud.Objects.Put(icons.Bucket, icons.KeyOf("Icon_Pond_Enabled.png"), picture);
        cloud.Objects.Put(banners.Bucket, banners.KeyOf("pond.png"), picture);
    }
}
