using Marrowbloom.Engine.Drawing;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Marrowbloom.Engine.Desktop.Drawing;

/// <summary>A texture for each page that was drawn: made on first use, then kept up with the rows that change.</summary>
internal sealed class PageTextures(GraphicsDevice device) : IDisposable
{
    private readonly Dictionary<TexturePage, Texture2D> _textures = [];

    public Texture2D Get(TexturePage page)
    {
        var (first, count) = page.TakeChangedRows();
        if (!_textures.TryGetValue(page, out var texture))
        {
            _textures[page] = texture = new Texture2D(device, page.Width, page.Height);
            texture.SetData(page.LoadPixels());
        }
        else if (count > 0)
        {
            var rows = new Rectangle(0, first, page.Width, count);
            texture.SetData(0, rows, page.LoadPixels(), first * page.Width * 4, count * page.Width * 4);
        }

        return texture;
    }

    public void Dispose()
    {
        foreach (var texture in _textures.Values)
            texture.Dispose();
        _textures.Clear();
    }
}
