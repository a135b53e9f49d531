using System.Numerics;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Workbench.Live;

/// <summary>The player's only way into the game: pixels of its window, keys and the mouse wheel.</summary>
internal sealed class Hand(Computer computer, Diary diary)
{
    /// <summary>A press is about to be let go on this.</summary>
    public event Action<GameObject>? Tapping;

    private GameHost Host => computer.Host;

    /// <summary>What tells a button from the others of its window, in every language.</summary>
    public static string NameOf(GameObject button)
    {
        var place = button.Parent?.Children.OfType<GameObject>().TakeWhile(other => other != button).Count();
        return $"{button.GetType().Name} {button.Name} {place}";
    }

    /// <summary>All that a tap would reach now.</summary>
    public List<GameObject> Buttons()
    {
        var isOpen = Host.Gate.IsOpen;
        var picture = Host.View.Picture;
        return [.. Host.Pointer.Areas.Where(IsReached).Select(area => area.Object)];

        bool IsReached(TapArea area) =>
            area.IsTappable
            && (isOpen || area.IgnoresGate)
            && area.Object.Get<Window>() is null
            && picture.Contains(Host.View.ToPixels(MiddleOf(area.Object)))
            && Host.Pointer.TopmostAt(MiddleOf(area.Object)) == area;
    }

    public void Tap(GameObject button)
    {
        diary.Note($"tap {NameOf(button)}");
        TapAt(MiddleOf(button));
    }

    public void TapAt(Vector2 world)
    {
        var pixel = Host.View.ToPixels(world);
        Host.Input.Press(pixel.X, pixel.Y);
        computer.Wait(Computer.Step);
        if (Host.Pointer.TopmostAt(Host.View.ToWorld(pixel)) is { IsPressed: true } area)
            Tapping?.Invoke(area.Object);
        Host.Input.Release(pixel.X, pixel.Y);
        computer.Wait(Computer.Step);
    }

    public void Back()
    {
        diary.Note("back");
        Host.Input.Back();
        computer.Wait(Computer.Step);
    }

    public void Type(string text)
    {
        diary.Note($"type {text.Trim('\b')}");
        Host.Input.Type(text);
        computer.Wait(Computer.Step);
    }

    public void Scroll(float notches)
    {
        diary.Note("scroll");
        Host.Input.Move(Host.Device.Width / 2f, Host.Device.Height / 2f);
        Host.Input.Wheel(notches);
        computer.Wait(Computer.Step);
    }

    public void Resize(int width, int height)
    {
        diary.Note($"window {width}x{height}");
        Host.Device = Host.Device with { Width = width, Height = height };
        computer.Wait(Computer.Step);
    }

    public void LookAway(int seconds)
    {
        diary.Note($"away for {seconds} s");
        computer.Pass(TimeSpan.FromSeconds(seconds));
    }

    private static Vector2 MiddleOf(GameObject button) => button is UiRect rect && button.Get<TapArea>()!.Room is null
        ? rect.ToWorld(rect.Box.Middle)
        : button.WorldPosition;
}
