using Microsoft.Xna.Framework;

namespace Marrowbloom.Workbench.Bench;

/// <summary>The least that can be seen: a window of one colour.</summary>
internal sealed class BareWindow : Microsoft.Xna.Framework.Game
{
    private readonly Action _shown;

    public BareWindow(Action shown)
    {
        _shown = shown;
        _ = new GraphicsDeviceManager(this);
    }

    protected override void Draw(GameTime gameTime) => GraphicsDevice.Clear(Color.Black);

    protected override void EndDraw()
    {
        base.EndDraw();
        _shown();
    }
}
