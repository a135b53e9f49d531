using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Social.Connect;

/// <summary>Asks the player whether they would like to play with friends.</summary>
public sealed class FacebookLogin : Window, INamedWindow
{
    public static string ScreenName => "FacebookLogin";

    /// <summary>The picture, the reason and the button, also for the inbox of a player who is logged out.</summary>
    internal static void AddOffer(UiRect column, Action leave)
    {
        _ = new UiImage(column, "icons/friends") { Size = new(190) };
        _ = new Label(column, ConnectButton.Reason, Ink.Message, new(Panel.ContentWidth, 200), isLong: true);
        ConnectButton.Add(column, ButtonLook.Green, new(400, 125), leave).Breathe();
    }

    protected override void Build(UiRect root) =>
        AddOffer(new Sheet(root, Texts.Get("txtPlayWithFriends")).About, Close);
}
