using Marrowbloom.Engine.Drawing;
using Microsoft.Xna.Framework.Graphics;

namespace Marrowbloom.Engine.Desktop.Drawing;

/// <summary>
/// A page on its way into its texture. Another thread unpacks it band by band; the pictures' own thread, which alone
/// may fill textures, takes some over after each picture.
/// </summary>
internal sealed class ComingPage : IDisposable
{
    private const int BandRows = 32;

    private readonly IEnumerator<PageStrips.Strip> _strips;
    private readonly List<(PageStrips.Strip Strip, int Start)> _band = [];
    private readonly byte[] _pixels;
    private Task<bool> _next;

    public ComingPage(TexturePage page, Texture2D texture, bool isHalved)
    {
        (Page, Texture, IsHalved) = (page, texture, isHalved);
        _strips = new PageStrips(BandRows).Read(page, isHalved).GetEnumerator();
        _pixels = new byte[page.Width * BandRows * 4 * 4 / 3];
        _next = Task.Run(() => _strips.MoveNext() && ReadBand());
    }

    public TexturePage Page { get; }

    public Texture2D Texture { get; }

    /// <summary>Whether the texture has half the page's pixels each way.</summary>
    public bool IsHalved { get; }

    public bool IsNextReady => _next.IsCompleted;

    /// <summary>Fills in the next band, and waits for it if it must. False: that was the last.</summary>
    public bool Fill()
    {
        var hasMore = _next.GetAwaiter().GetResult();
        foreach (var (strip, start) in _band)
            Texture.SetData(strip.Level, strip.Place, _pixels, start, strip.Length);
        if (hasMore)
            _next = Task.Run(ReadBand);
        else
            _strips.Dispose();
        return hasMore;
    }

    public void Dispose()
    {
        _next.Wait();
        _strips.Dispose();
        Texture.Dispose();
    }

    // some rows with all their smaller copies; true: there are more
    private bool ReadBand()
    {
        _band.Clear();
        var end = 0;
        bool hasMore;
        do
        {
            var strip = _strips.Current;
            strip.Pixels.AsSpan(0, strip.Length).CopyTo(_pixels.AsSpan(end));
            _band.Add((strip, end));
            end += strip.Length;
            hasMore = _strips.MoveNext();
        }
        while (hasMore && _strips.Current.Level > 0);
        return hasMore;
    }
}
