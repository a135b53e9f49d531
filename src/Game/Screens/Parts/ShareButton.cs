using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>The round button beside a window's main one that tells the player's friends.</summary>
public static class ShareButton
{
    /// <summary>Adds it to a row of buttons, if sharing is offered.</summary>
    /// <param name="buttons">The row.</param>
    /// <param name="news">What is shared.</param>
    /// <param name="shared">Called if it was, while the window is still there.</param>
    public static void AddTo(UiRect buttons, SharedNews news, Action? shared = null)
    {
        if (Sharing.IsOffered && Window.Of(buttons) is { } window)
            Add(buttons, () => Sharing.Share(window, news, shared));
    }

    /// <summary>The same button for another way of sharing.</summary>
    public static void Add(UiRect buttons, Action share) =>
        _ = new RoundButton(buttons, "ui/round-plain", 104, share, "icons/share");
}
