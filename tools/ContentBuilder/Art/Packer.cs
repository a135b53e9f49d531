using Marrowbloom.Engine.Assets;

namespace Marrowbloom.ContentBuilder.Art;

/// <summary>
/// Finds places for rectangles on a page: knows the largest free areas and takes the one that fits closest.
/// </summary>
internal sealed class Packer(int width, int height)
{
    private List<PixelArea> _free = [new(0, 0, width, height)];

    /// <summary>A place for a rectangle of this size, or nothing if the page is full.</summary>
    public PixelArea? Place(int width, int height)
    {
        PixelArea? best = null;
        var least = (int.MaxValue, int.MaxValue);
        foreach (var free in _free)
        {
            int across = free.Width - width, down = free.Height - height;
            var left = (Math.Min(across, down), Math.Max(across, down));
            if (across < 0 || down < 0 || left.CompareTo(least) >= 0)
                continue;
            (best, least) = (new(free.X, free.Y, width, height), left);
        }

        if (best is { } taken)
            Take(taken);
        return best;
    }

    // Every free area that the rectangle touches leaves up to four smaller ones, which may overlap.
    private void Take(PixelArea taken)
    {
        int right = taken.X + taken.Width, bottom = taken.Y + taken.Height;
        var touched = _free.Where(free => taken.X < free.X + free.Width && right > free.X
            && taken.Y < free.Y + free.Height && bottom > free.Y).ToList();
        var rests = touched.SelectMany(free => new[]
        {
            free with { Width = taken.X - free.X },
            free with { Height = taken.Y - free.Y },
            free with { X = right, Width = free.X + free.Width - right },
            free with { Y = bottom, Height = free.Y + free.Height - bottom },
        }).Where(rest => rest.Width > 0 && rest.Height > 0).Distinct().ToList();

        _free = [.. _free.Except(touched)];
        _free.AddRange(rests.Where(rest => !_free.Any(free => Holds(free, rest))
            && !rests.Any(other => other != rest && Holds(other, rest))).ToList());
    }

    private static bool Holds(PixelArea outer, PixelArea inner) =>
        inner.X >= outer.X && inner.Y >= outer.Y
        && inner.X + inner.Width <= outer.X + outer.Width && inner.Y + inner.Height <= outer.Y + outer.Height;
}
