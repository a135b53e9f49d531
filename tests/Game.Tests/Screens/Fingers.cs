using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>Taps on what players see in the window on top.</summary>
internal static class Fingers
{
    /// <summary>Taps the button that says this.</summary>
    public static void TapText(this GameHost host, string text) =>
        host.TapOn(shown => shown is UiText written && written.Text == text, text);

    /// <summary>Taps the button with this picture.</summary>
    public static void TapPicture(this GameHost host, string path) =>
        host.TapOn(shown => shown is UiImage { Sprite: { } sprite } && sprite.Name == path, path);

    private static void TapOn(this GameHost host, Predicate<GameObject> isMeant, string what)
    {
        var found = Find(StackManager.Instance.PeekScreen()!.Object, isMeant)
            ?? throw new InvalidOperationException($"'{what}' is not on {StackManager.Instance.PeekScreen()!.Name}");
        var button = found;
        while (button.Get<TapArea>() is null)
            button = button.Parent!;
        var place = host.View.ToPixels(button.WorldPosition);
        host.Tap(place.X, place.Y);
    }

    private static GameObject? Find(GameObject shown, Predicate<GameObject> isMeant)
    {
        if (!shown.IsOn || isMeant(shown))
            return shown.IsOn ? shown : null;
        foreach (var child in shown.Children)
        {
            if (Find(child, isMeant) is { } found)
                return found;
        }

        return null;
    }
}
