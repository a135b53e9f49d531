using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Engine.Desktop.Drawing;

/// <summary>
/// The sceneries of the first picture, unpacked while there is no window yet to make textures in. Other pages are only
/// fetched from the disk: unpacked they would take too much memory.
/// </summary>
internal sealed class PagesAhead
{
    private readonly Dictionary<TexturePage, PageStrips.Strip[]> _halved = [];

    public void Read(DrawList picture)
    {
        var strips = new PageStrips();
        foreach (ref readonly var batch in picture.Batches)
        {
            if (batch.Page is not AtlasPage page)
                continue;
            if (!Renderer.IsSmall(picture, batch))
                page.Preload();
            else if (!_halved.ContainsKey(page))
                _halved[page] = [.. strips.Read(page, isHalved: true).Select(Copy)];
        }
    }

    /// <summary>The page if it is there, once.</summary>
    public PageStrips.Strip[]? Take(TexturePage page, bool isHalved) =>
        isHalved && _halved.Remove(page, out var strips) ? strips : null;

    private static PageStrips.Strip Copy(PageStrips.Strip strip) =>
        strip with { Pixels = strip.Pixels.AsSpan(0, strip.Length).ToArray() };
}
