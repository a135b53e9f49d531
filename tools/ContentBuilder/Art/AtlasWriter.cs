using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.ContentBuilder.Art;

/// <summary>
/// Packs rasters onto pages and writes these, with one index for all of them, in the form that the engine's
/// <see cref="AssetStore"/> reads. Pages may be added side by side.
/// </summary>
internal sealed class AtlasWriter(string target)
{
    // Sides that graphics cards of the last fifteen years take.
    private static readonly int[] Widths = [64, 128, 256, 512, 1024, 2048, 4096];

    // Only the widest page may be higher. Each is cut to what it holds.
    private const int UsualHeight = 2048;

    // Repeated edge pixels around each picture, and places that a page drawn at a quarter keeps whole: neighbours never
    // shine through.
    private const int Rim = 2;
    private const int Step = 4;

    private readonly ConcurrentDictionary<string, string> _indexes = new();

    /// <summary>Writes one page; false if the pictures don't fit on it.</summary>
    /// <param name="page">Its name.</param>
    /// <param name="rasters">What stands on it.</param>
    /// <param name="isSqueezed">Takes a fifth of the room on the disk, and opens a little slower.</param>
    /// <param name="leastHeight">Of the page, whatever stands on it.</param>
    public bool Add(string page, IReadOnlyList<Raster> rasters, bool isSqueezed = false, int leastHeight = 0)
    {
        var order = rasters.OrderByDescending(raster => raster.Kept.Height)
            .ThenByDescending(raster => raster.Kept.Width)
            .ThenBy(raster => raster.Picture.Name, StringComparer.Ordinal).ToList();
        var widths = rasters is [var only] ? [Room(only.Kept.Width)] : Widths;
        foreach (var width in widths)
        {
            if (Pack(order, width, Math.Max(width, UsualHeight)) is not { } places)
                continue;
            var height = places.Max(place => place.Y + place.Height);
            // halves its way to a low page: the pictures' bare area is too little, and each try is a whole packing
            for (var tooLow = places.Sum(place => place.Width * place.Height) / width - 1; height - tooLow > 8;)
            {
                var middle = (height + tooLow) / 2;
                if (Pack(order, width, middle) is { } closer)
                    (places, height) = (closer, middle);
                else
                    tooLow = middle;
            }

            height = Math.Max(height, leastHeight);
            WritePixels(page, order, places, width, height, isSqueezed);
            _indexes[page] = Index(page, order, places, width, height);
            return true;
        }

        return false;
    }

    /// <summary>Writes the index when all pages are there.</summary>
    public void Finish(string name)
    {
        var folder = Directory.CreateDirectory(Path.Combine(target, "art", "index")).FullName;
        var pages = _indexes.OrderBy(page => page.Key, StringComparer.Ordinal).Select(page => page.Value);
        File.WriteAllText(Path.Combine(folder, name + ".txt"), string.Concat(pages));
    }

    private static int Room(int side) => (side + Rim * 2 + Step - 1) / Step * Step;

    private static List<PixelArea>? Pack(List<Raster> rasters, int width, int height)
    {
        var packer = new Packer(width, height);
        var places = new List<PixelArea>();
        foreach (var kept in rasters.Select(raster => raster.Kept))
        {
            if (packer.Place(Room(kept.Width), Room(kept.Height)) is { } place)
                places.Add(place);
            else
                return null;
        }

        return places;
    }

    private void WritePixels(string page, List<Raster> rasters, List<PixelArea> places, int width, int height,
        bool isSqueezed)
    {
        var pixels = new uint[width * height];
        foreach (var (raster, place) in rasters.Zip(places))
        {
            for (var y = 0; y < place.Height; y++)
            {
                var from = raster.Pixels.AsSpan(
                    Math.Clamp(y - Rim, 0, raster.Kept.Height - 1) * raster.Kept.Width, raster.Kept.Width);
                var to = pixels.AsSpan((place.Y + y) * width + place.X, place.Width);
                to[..Rim].Fill(from[0]);
                from.CopyTo(to[Rim..]);
                to[(Rim + from.Length)..].Fill(from[^1]);
            }
        }

        var file = Path.Combine(target, "art", page + ".page");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var packed = PixelRuns.Pack(pixels);
        File.WriteAllBytes(file, isSqueezed ? PixelRuns.Squeeze(packed) : packed);
    }

    private static string Index(string page, List<Raster> rasters, List<PixelArea> places, int width, int height)
    {
        var index = new StringBuilder(FormattableString.Invariant($"page {page} {width} {height}\n"));
        var byName = rasters.Zip(places).OrderBy(one => one.First.Picture.Name, StringComparer.Ordinal);
        foreach (var (raster, place) in byName)
        {
            var (picture, kept, scale) = (raster.Picture, raster.Kept, raster.Scale);
            var pivot = picture.Pivot ?? picture.Size / 2;
            Write($"{picture.Name} {place.X + Rim} {place.Y + Rim} {kept.Width} {kept.Height}");
            Write($" {picture.Size.X} {picture.Size.Y} {kept.X / scale.X:0.###} {kept.Y / scale.Y:0.###}");
            Write($" {kept.Width / scale.X:0.###} {kept.Height / scale.Y:0.###} {pivot.X} {pivot.Y}");
            if (picture.Slice is { } edges)
                Write($" {edges.Left} {edges.Top} {edges.Right} {edges.Bottom}");
            index.Append('\n');
        }

        return index.ToString();

        void Write(FormattableString text) => index.Append(text.ToString(CultureInfo.InvariantCulture));
    }
}
