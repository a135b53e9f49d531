using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Sync;

namespace Marrowbloom.Game.Social.Connect;

/// <summary>
/// Logs the player in to the friends' network and tells how that went. Offline it only says that it can't.
/// </summary>
public sealed class LoginToFacebook : Window, IConnectWindow, INamedWindow
{
    private const double LoginAfter = 0.5;
    private const double Patience = 15;

    // a login that begins at once opens a window of its own
    private const double WordAfter = 0.9;

    private GateHold? _hold;

    internal enum Stage
    {
        Loading,

        /// <summary>It takes so long that the player may give up.</summary>
        Slow,

        Failed,
        Done,
    }

    public static string ScreenName => "Facebook-Connection";

    public Action? Connected { private get; set; }

    internal Stage State { get; set; }

    /// <summary>What the login has brought: a newcomer's first one is paid.</summary>
    internal int CoinsPaid { get; set; }

    protected override void Build(UiRect root)
    {
        var (title, text) = State switch
        {
            Stage.Loading or Stage.Slow => ("txt_connect_fb_title", "txt_connect_fb_loading"),
            Stage.Failed => ("txt_connect_fb_fail_title", "txt_connect_fb_fail_desc"),
            _ => ("txt_connect_fb_success_title", "txt_connect_fb_success_desc"),
        };
        var sheet = new Sheet(root, Texts.Get(title), canClose: State == Stage.Slow);
        if (State == Stage.Loading)
        {
            sheet.Alpha = 0;
            sheet.FadeTo(1, 0.2).SetDelay(WordAfter);
        }

        var column = sheet.About;
        var isOver = State is Stage.Failed or Stage.Done;
        if (!isOver)
            SyncDisplay.AddBusyCloud(column.Stage(new(220, 200)), 220);
        else
            column.Marlo(State == Stage.Done ? "cheering" : "sad", 240);
        column.Text(Texts.Get(text));
        if (CoinsPaid > 0)
            _ = new RewardRow(column, Panel.ContentWidth, ("ui/coin", $"{CoinsPaid}"));
        if (isOver)
            column.Main("ok", Close);
    }

    protected override void OnOpening()
    {
        if (State == Stage.Loading && FacebookManager.IsUserLoggedIn)
            State = Stage.Done;
        else if (State == Stage.Loading && !FacebookManager.IsInternetAvailable)
            State = Stage.Failed;
        if (State != Stage.Loading)
            return;
        After(LoginAfter, FacebookManager.Login);
        After(Patience, () => Show(Stage.Slow), nameof(Patience));
    }

    protected override void OnShown()
    {
        Listen(FacebookManager.OnLoginCompleted, OnLoginCompleted);
        if (State == Stage.Loading)
            _hold = InputController.DisableInput(this);
    }

    protected override void OnClosed() => _hold?.Stop();

    protected internal override void FollowUp()
    {
        if (State == Stage.Done && FacebookManager.IsUserLoggedIn)
            Connected?.Invoke();
        else if (State == Stage.Slow)
            FacebookManager.GiveUp();
    }

    private void OnLoginCompleted(bool isSuccess)
    {
        if (!IsOpen)
            return;
        Cancel(nameof(Patience));
        CoinsPaid = isSuccess ? FacebookManager.CoinsPaid : 0;
        Show(isSuccess ? Stage.Done : Stage.Failed);
        Host.Sound.Play(isSuccess ? "rewardSound" : "ObjectShake");
    }

    private void Show(Stage state)
    {
        State = state;
        _hold?.Stop();
        Rebuild();
    }
}
