using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Marrowbloom.Workbench.Bench;

/// <summary>
/// The least that a game can show: a window with one small picture. Like the game it waits for the graphics driver's
/// first drawing.
/// </summary>
internal sealed class BareWindow : Microsoft.Xna.Framework.Game
{
    private readonly Action _shown;
    private SpriteBatch _batch = null!;
    private Texture2D _picture = null!;

    public BareWindow(Action shown)
    {
        _shown = shown;
        _ = new GraphicsDeviceManager(this);
    }

    protected override void LoadContent()
    {
        _batch = new SpriteBatch(GraphicsDevice);
        _picture = new Texture2D(GraphicsDevice, 1, 1);
        _picture.SetData([Color.White]);
    }

    protected override void Draw(GameTime gameTime)
    {
        GraphicsDevice.Clear(Color.Black);
        _batch.Begin();
        _batch.Draw(_picture, new Rectangle(10, 10, 100, 100), Color.Red);
        _batch.End();
    }

    protected override void EndDraw()
    {
        base.EndDraw();
        _shown();
    }
}
