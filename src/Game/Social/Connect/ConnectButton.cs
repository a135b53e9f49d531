using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Social.Connect;

/// <summary>
/// The button that leads to the login. Until the first one it wears the coins that connecting brings.
/// </summary>
internal static class ConnectButton
{
    public static bool IsRewarded =>
        !FriendsPreferences.IsFacebookLoginSucessfully.Value && !SocialIdentity.IsKnown;

    /// <summary>Why to connect, in a sentence from which the coins stand out.</summary>
    public static string Reason => IsRewarded
        ? Texts.Get("txtLoginReward").Replace(Coins, $"<color=#FF0505><size=50>+{Coins}</size></color>")
        : Texts.Get("txt_loading_hint1");

    private static string Coins => $"{AccountLink.CoinsForConnecting}";

    /// <param name="parent">What it stands on.</param>
    /// <param name="look">Green where connecting is what the window is about.</param>
    /// <param name="size">Its size.</param>
    /// <param name="before">Runs before the connect window opens.</param>
    public static TextButton Add(UiRect parent, ButtonLook look, Vector2 size, Action? before = null)
    {
        var button = new TextButton(parent, look, Texts.Get("txt_fb_login"), Connect, size)
        {
            Icon = "icons/friends",
            NeedsFreshTap = true, // after a win it comes by itself, where "Tap to skip" and Next were
        };
        if (!IsRewarded)
            return button;
        var coin = new UiImage(button, "ui/coin") { Size = new(62) }.Place(At.TopRight, 4, -4);
        _ = new UiText(coin, $"+{Coins}", Ink.Rimmed(28, 4, Ink.Orange)) { Hugs = true };
        coin.ScaleTo(1.1f, 0.8).SetEase(Ease.InOutSine).SetLoops(-1, back: true);
        return button;

        void Connect()
        {
            before?.Invoke();
            StackManager.Instance.Open<IConnectWindow>();
        }
    }
}
