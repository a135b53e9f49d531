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
        Assert.True(host.TryTap(shown => shown is UiText written && written.Text == text), $"nothing says '{text}'");

    /// <summary>Taps the button with this picture.</summary>
    public static void TapPicture(this GameHost host, string path) =>
        Assert.True(host.TryTapPicture(path), $"nothing shows '{path}'");

    /// <summary>False: the window on top has no button with this picture.</summary>
    public static bool TryTapPicture(this GameHost host, string path) =>
        host.TryTap(shown => shown is UiImage { Sprite: { } sprite } && sprite.Name == path);

    /// <summary>Taps on and on in the place that says "Tap to skip".</summary>
    public static void Skip(this GameHost host)
    {
        var hint = host.Root.All<UiText>().Single(text => text.Text == "Tap to skip");
        var place = host.View.ToPixels(hint.WorldPosition);
        for (var tap = 0; tap < 8; tap++)
        {
            host.Tap(place.X, place.Y);
            host.Run(0.3);
        }
    }

    /// <summary>Whether the window on top says this.</summary>
    public static bool Says(this GameHost host, string text) =>
        Find(StackManager.Instance.PeekScreen()!.Object, shown => shown is UiText written && written.Text == text) is not null;

    /// <summary>How often the window on top shows this picture.</summary>
    public static int Count(this GameHost host, string path) => Count(StackManager.Instance.PeekScreen()!.Object, path);

    /// <summary>Drags the game's window to another size.</summary>
    public static void Resize(this GameHost host, int width, int height)
    {
        host.Device = host.Device with { Width = width, Height = height };
        host.Step();
    }

    /// <summary>All of a kind that are switched on below an object, in the order in which they are drawn.</summary>
    public static List<T> All<T>(this GameObject shown)
    {
        List<T> found = shown is T one && shown.IsOn ? [one] : [];
        foreach (var child in shown.Children)
            found.AddRange(shown.IsOn ? child.All<T>() : []);
        return found;
    }

    private static int Count(GameObject shown, string path)
    {
        if (!shown.IsOn)
            return 0;
        var count = shown is UiImage { Sprite: { } sprite } && sprite.Name == path ? 1 : 0;
        foreach (var child in shown.Children)
            count += Count(child, path);
        return count;
    }

    private static bool TryTap(this GameHost host, Predicate<GameObject> isMeant)
    {
        if (Find(StackManager.Instance.PeekScreen()!.Object, isMeant) is not { } button)
            return false;
        while (button.Get<TapArea>() is null)
            button = button.Parent!;
        var place = host.View.ToPixels(button.WorldPosition);
        Assert.InRange(place.X, 0, host.Device.Width);
        Assert.InRange(place.Y, 0, host.Device.Height);
        host.Tap(place.X, place.Y);
        return true;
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
