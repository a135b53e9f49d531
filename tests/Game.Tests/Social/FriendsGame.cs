using System.Text;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Social.Connect;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Services.Local;
using Marrowbloom.Services.Local.Friends;

namespace Marrowbloom.Game.Tests.Social;

/// <summary>What the tests about friends do with a <see cref="Device"/>.</summary>
internal static class FriendsGame
{
    public static FriendsNetwork Network(this Device device) => new(device.Side.Cloud);

    public static RequestPost Post(this Device device) => new(device.Side.Cloud, device.Network());

    /// <summary>Starts the game for a player who has come so far and holds 100 coins, and goes to the map.</summary>
    public static Device StartAt(this Device device, int level)
    {
        device.Start();
        Device.Reach(level);
        UserProfile.ResetCoins(100);
        device.Settle().OpenMap();
        return device;
    }

    /// <summary>Goes through the connect window under a name, and closes it. False: it told of a failure.</summary>
    public static bool Connect(this Device device, string name)
    {
        var window = device.BeginToConnect(name);
        device.Settle();
        var isDone = window.State == LoginToFacebook.Stage.Done;
        if (window.IsOpen)
            device.Tap("OK");
        return isDone;
    }

    /// <summary>Opens the connect window and gives the name; the network's and the cloud's answers are to come.</summary>
    public static LoginToFacebook BeginToConnect(this Device device, string name)
    {
        if (device.Shell is Browser browser)
            browser.Name = name;
        var window = StackManager.Instance.Find<LoginToFacebook>()
            ?? (LoginToFacebook)StackManager.Instance.Open<IConnectWindow>()!;
        device.Host.Run(1.5);
        if (device.Top == LocalLogin.ScreenName)
        {
            var field = device.Host.Input.Focused!;
            var end = device.Host.View.ToPixels(field.ToWorld(new(field.Size.X / 2 - 2, 0)));
            device.Host.Tap(end.X, end.Y); // as people do, although it is ready
            device.Host.Input.Type(new string('\b', 20) + name);
            device.Host.Step();
            device.Tap("Connect");
            if (device.Top == LocalLogin.ScreenName)
                device.Tap("Yes");
        }

        return window;
    }

    public static void Tap(this Device device, string text)
    {
        device.Host.TapText(text);
        device.Host.Run(1);
    }

    public static Window Open(this Device device, string screenName)
    {
        var window = StackManager.Instance.SpawnUIScreen(screenName)!;
        device.Host.Run(1.5);
        return window;
    }

    /// <summary>Makes an account that stands at a level, as another copy of the game would.</summary>
    public static Person AddPlayer(this Device device, string name, int level = 0)
    {
        var person = device.Network().OwnerOf(device.Network().LogIn(name))!;
        if (level > 0)
            device.PlayElsewhere($"local-1:{name}-{level}", level, coins: 10 * level, person.Id);
        return person;
    }

    /// <summary>Lets the network reply otherwise to the requests for which this gives a text.</summary>
    public static void Forge(this Device device, Func<SiteRequest, string?> reply) =>
        device.Side.Sites.Insert(
            0, new Forgery(request => reply(request) is { } text ? new(200, Encoding.UTF8.GetBytes(text)) : null));

    public static void ForgeReply(this Device device, Func<SiteRequest, WebReply?> reply) =>
        device.Side.Sites.Insert(0, new Forgery(reply));

    public static void ReadInbox(this Device device)
    {
        FacebookManager.Requests.GetAppRequestData();
        device.Host.Run(1);
    }

    public static string[] Words(this GameObject shown) => [.. shown.All<UiText>().Select(text => text.Text)];

    private sealed class Forgery(Func<SiteRequest, WebReply?> reply) : LocalSite("friends")
    {
        public override WebReply? Answer(SiteRequest request) => reply(request);
    }
}
