using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Local;

namespace Marrowbloom.Services.Tests;

public sealed class CloudOperatorTests
{
    [Fact]
    public void A_text_takes_no_numbers_place()
    {
        using var database = new Database(folder: null);
        var context = new SideContext(new GameObject(new GameHost().Root), new KeyManager(), isInline: true);
        var cloud = new LocalCloud(context, database, folder: null, new PackagedCloud());
        cloud.Tables.Save(Tables.Profile, new Row { ["Unique_Id"] = "ann", ["Coin"] = 1985, ["UserName"] = "Ann" });
        var player = new CloudOperator(cloud);
        foreach (var slip in (string[])["1,200", "1200 coins", ""])
        {
            var refusal = Assert.Throws<PortException>(() => player.Put(Tables.Profile, ["Unique_Id=ann", $"Coin={slip}"]));
            Assert.Equal($"Coin must be a number, and '{slip}' is none", refusal.Message);
        }

        var row = player.Put(Tables.Profile, ["Unique_Id=ann", "Coin=1200", "UserName=7"]);
        Assert.Equal((new Row { ["Coin"] = 1200 })["Coin"], row["Coin"]);
        Assert.False(row["UserName"]!.Value.IsNumber);
    }
}
