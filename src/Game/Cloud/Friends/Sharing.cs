using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Records;
using Marrowbloom.Game.Cloud.Sync;

namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>
/// What every share button does: connect if need be, show the network's dialog, and keep the record. A share that was
/// begun and given up is recorded when its window goes.
/// </summary>
public sealed class Sharing : Component
{
    private const string First = "Facebook";
    private const string Second = "Twitter";

    private readonly List<(string From, string To)> _unfinished = [];
    private int _attempts;

    /// <summary>Whether a window shows its share button.</summary>
    public static bool IsOffered => Constants.IsFacebookAvailable;

    /// <summary>Whether it shows a second one: only where the settings name an address for it.</summary>
    public static bool HasSecondNetwork => SecondAddress.Length > 0 && Gateway.IsAllowed;

    private static string SecondAddress => KeyManager.Instance.GetFieldValue("SecondShareUrl", "");

    private static string FBStoreLink => KeyManager.Instance.GetFieldValue("FBStoreLink_google", "");

    private static string FBBanner_Path => KeyManager.Instance.GetFieldValue("FBBanner_Path", "fb-images/");

    /// <summary>Does what needs a login: at once, or when the player has connected for it.</summary>
    public static void WhenConnected(Action then)
    {
        if (FacebookManager.IsUserLoggedIn)
            then();
        else
            StackManager.Instance.Open<IConnectWindow>(window => window.Connected = then);
    }

    /// <param name="window">Whose button was pressed.</param>
    /// <param name="news">What is shared.</param>
    /// <param name="shared">Called if it was, while the window is still there.</param>
    public static void Share(Window window, SharedNews news, Action? shared = null)
    {
        if (news.IsOfPrize && !Connection.CheckOnline())
            return;
        WhenConnected(() =>
        {
            if (window is { IsOpen: true, IsShown: true })
                Of(window).ShareMessage(news, shared);
        });
    }

    /// <summary>Hands the news to the second network in the browser, which never tells what became of it.</summary>
    public static void ShareOnSecondNetwork(Window window, SharedNews news)
    {
        var text = Uri.EscapeDataString($"{news.Message} {FBStoreLink}".TrimEnd());
        if (HasSecondNetwork && window.Host.Shell.OpenLink(SecondAddress + text))
            Of(window).Begin(news, Second);
    }

    /// <summary>Has the makers' picture server make a picture of the player with a friend.</summary>
    public static void SetFBPostImage(string imageName, string friendId) =>
        Gateway.Web.Send(new(Site.Images, Verb.Get, "serverdata/frostvale/image-post.php")
        {
            Query = [("type", imageName), ("fbid1", SocialIdentity.MeId), ("fbid2", friendId)],
        });

    protected override void OnHide()
    {
        _unfinished.ForEach(share => Record(share.From, share.To, isDone: false));
        _unfinished.Clear();
    }

    private static Sharing Of(Window window) => window.Object.Get<Sharing>() ?? window.Object.Add(new Sharing());

    private static void Record(string from, string to, bool isDone) =>
        PlayerRecords.InsertSharingData(from, to, isRewardGiven: false, isDone);

    private void Begin(SharedNews news, string network)
    {
        if (news is { IsOfPrize: false, IsGivingUpRecorded: true } && !_unfinished.Contains((news.From, network)))
            _unfinished.Add((news.From, network));
    }

    private void ShareMessage(SharedNews news, Action? shared)
    {
        // the overlay goes by itself: who has lost the browser's page asks again, which ends the attempt before
        var attempt = ++_attempts;
        DataBaseManager.EnableCommonSync(shouldCallDisableLoading: true);
        Begin(news, First);
        var picture = news.Picture ?? $"level_completed_banner_{Host.Effects.Next(1, 4)}.jpg";
        Gateway.Social.Share(new(FBStoreLink, news.Title, news.Message, FBBanner_Path + picture)).Watch(reply =>
        {
            if (attempt == _attempts)
                DataBaseManager.DisableCommonSync();
            if (reply is not { IsOk: true, Value: true })
                return;
            _unfinished.Remove((news.From, First));
            if (!news.IsOfPrize)
                Record(news.From, First, isDone: true);
            if (IsShown)
                shared?.Invoke();
        });
    }
}
