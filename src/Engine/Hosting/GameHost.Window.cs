using Marrowbloom.Engine.Animation;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Text;

namespace Marrowbloom.Engine.Hosting;

public sealed partial class GameHost
{
    private readonly SceneDrawer _drawer = new();

    /// <summary>What the window shows, and how it stands.</summary>
    public GameView View { get; }

    /// <summary>What the player does; the window reports it here.</summary>
    public PlayerInput Input { get; }

    public Pointer Pointer { get; }

    /// <summary>The typeface, measured alike on every machine.</summary>
    public Fonts Fonts => field ??= new Fonts(this, _options.FontFolders);

    /// <summary>What takes up its pose before the scene is drawn.</summary>
    internal List<Posed> Posed { get; } = [];

    /// <summary>Draws the scene as it stands. The list is the host's own and holds until the next call.</summary>
    public DrawList Draw()
    {
        _current = this;
        return _drawer.Draw(this);
    }

    /// <summary>Taps a pixel of the window, counted from the top left, as a player would: two steps.</summary>
    public void Tap(float x, float y)
    {
        Input.Press(x, y);
        Step();
        Input.Release(x, y);
        Step();
    }

    /// <summary>Types into the focused text field.</summary>
    public void Type(string text)
    {
        Input.Type(text);
        Step();
    }

    /// <summary>Presses the back key.</summary>
    public void Back()
    {
        Input.Back();
        Step();
    }
}
