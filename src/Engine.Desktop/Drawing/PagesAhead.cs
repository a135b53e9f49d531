using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Engine.Desktop.Drawing;

/// <summary>The pages of the first picture, unpacked while there is no window yet to make textures in.</summary>
internal sealed class PagesAhead
{
    private readonly Dictionary<(TexturePage, bool IsHalved), PageStrips.Strip[]> _pages = [];

    public void Read(DrawList picture)
    {
        var strips = new PageStrips();
        foreach (ref readonly var batch in picture.Batches)
        {
            var isSmall = Renderer.IsSmall(picture, batch);
            if (batch.Page is AtlasPage page && !_pages.ContainsKey((page, isSmall)))
                _pages[(page, isSmall)] = [.. strips.Read(page, isSmall).Select(Copy)];
        }
    }

    /// <summary>The page if it is there, once.</summary>
    public PageStrips.Strip[]? Take(TexturePage page, bool isHalved) => _pages.Remove((page, isHalved), out var strips) ? strips : null;

    private static PageStrips.Strip Copy(PageStrips.Strip strip) =>
        strip with { Pixels = strip.Pixels.AsSpan(0, strip.Length).ToArray() };
}
