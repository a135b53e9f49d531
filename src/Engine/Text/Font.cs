using System.Buffers.Binary;
using System.IO.MemoryMappedFiles;
using static StbTrueTypeSharp.StbTrueType;

namespace Marrowbloom.Engine.Text;

/// <summary>
/// One TrueType or OpenType file, or one face of a collection. Widths are in ems: shares of the text size.
/// </summary>
internal sealed unsafe class Font
{
    private readonly stbtt_fontinfo _info;
    private readonly float _unit;

    private Font(stbtt_fontinfo info)
    {
        _info = info;
        _unit = stbtt_ScaleForMappingEmToPixels(info, 1);
    }

    /// <summary>Null if the file is no font.</summary>
    public static Font? Read(byte[] file)
    {
        int start;
        fixed (byte* bytes = file)
            start = file.Length < 12 ? -1 : stbtt_GetFontOffsetForIndex(bytes, 0);
        return start >= 0 && CreateFont(file, start) is { } info ? new Font(info) : null;
    }

    /// <summary>
    /// Opens one of the machine's fonts for as long as the game runs. These are huge: only what is looked at comes into
    /// memory. Null if the file is no font.
    /// </summary>
    public static Font? Open(string path)
    {
        using var file = MemoryMappedFile.CreateFromFile(path, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
        var view = file.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read);
        byte* bytes = null;
        view.SafeMemoryMappedViewHandle.AcquirePointer(ref bytes);
        var (info, start) = (new stbtt_fontinfo(), stbtt_GetFontOffsetForIndex(bytes, 0));
        if (IsWhole(new(bytes, (int)view.Capacity), start) && stbtt_InitFont(info, bytes, start) != 0)
            return new Font(info);
        view.SafeMemoryMappedViewHandle.ReleasePointer();
        view.Dispose();
        return null;
    }

    /// <summary>The number of the picture for a character; 0: the font does not hold it.</summary>
    public int GlyphOf(int character) => stbtt_FindGlyphIndex(_info, character);

    public float WidthOf(int glyph)
    {
        int width, left;
        stbtt_GetGlyphHMetrics(_info, glyph, &width, &left);
        return width * _unit;
    }

    /// <summary>What a pair stands closer together, as a number below 0, or wider apart.</summary>
    public float KerningOf(int glyph, int next) => stbtt_GetGlyphKernAdvance(_info, glyph, next) * _unit;

    /// <summary>
    /// Draws a glyph for a text of so many pixels. Its place is counted from its start on the line, y downwards.
    /// </summary>
    public Stamp Draw(int glyph, float pixels)
    {
        var scale = stbtt_ScaleForMappingEmToPixels(_info, pixels);
        int left, top, right, bottom;
        stbtt_GetGlyphBitmapBox(_info, glyph, scale, scale, &left, &top, &right, &bottom);
        var stamp = new Stamp(left, top, Math.Max(right - left, 0), Math.Max(bottom - top, 0));
        if (stamp.Cover.Length > 0)
        {
            fixed (byte* cover = stamp.Cover)
                stbtt_MakeGlyphBitmap(_info, cover, stamp.Width, stamp.Height, stamp.Width, scale, scale, glyph);
        }

        return stamp;
    }

    /// <summary>A font that was copied only in part would be read beyond its end, and that ends the program.</summary>
    private static bool IsWhole(ReadOnlySpan<byte> file, int start)
    {
        if (start < 0 || start > file.Length - 12)
            return false;
        var tables = file[(start + 12)..];
        var count = BinaryPrimitives.ReadUInt16BigEndian(file[(start + 4)..]);
        var isWhole = tables.Length >= 16 * count;
        for (var table = 0; isWhole && table < count; table++)
        {
            var place = tables[(16 * table + 8)..];
            isWhole = (long)BinaryPrimitives.ReadUInt32BigEndian(place)
                + BinaryPrimitives.ReadUInt32BigEndian(place[4..]) <= file.Length;
        }

        return isWhole;
    }
}
