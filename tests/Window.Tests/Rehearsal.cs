using System.Numerics;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Window.Tests;

/// <summary>
/// A first start without a window. It tells at which pixels things stand in a window of the same size.
/// </summary>
internal sealed class Rehearsal
{
    private readonly GameHost _host;

    public Rehearsal(int width, int height, VerificationDetails setting)
    {
        _host = new GameHost(new HostOptions { Device = new DeviceFacts { Width = width, Height = height } });
        GameStart.Begin(_host, [setting, .. KeyManager.PackagedFields(_host.Assets)]);
        Rest();
    }

    /// <summary>The cells of the level that is played.</summary>
    public Vector2[] Cells()
    {
        var screen = Assert.IsType<GamePlayUI>(StackManager.Instance.PeekScreen());
        return [.. screen.Level!.Grid.UsableCells.Select(cell => _host.View.ToPixels(screen.PlaceOf(cell)))];
    }

    /// <summary>Presses the button with this word, and gives a pixel of its face that lies beside the word.</summary>
    public Vector2 Press(string word)
    {
        var button = Below(StackManager.Instance.PeekScreen()!.Object).OfType<GatedButton>()
            .Single(button => string.Concat(Below(button).OfType<UiText>().Select(text => text.Text)) == word);
        var pixel = _host.View.ToPixels(button.ToWorld(button.Box.Middle - new Vector2(button.Size.X * 0.42f, 0)));
        _host.Tap(pixel.X, pixel.Y);
        Rest();
        return pixel;
    }

    private static IEnumerable<GameObject> Below(GameObject parent) =>
        parent.Children.OfType<GameObject>().SelectMany(child => Below(child).Prepend(child));

    private void Rest() => _host.Run(10);
}
