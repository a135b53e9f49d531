using System.Buffers.Binary;
using System.Numerics;
using StbImageSharp;

namespace Marrowbloom.Engine.Assets;

/// <summary>
/// Pictures that come from outside, as PNG or JPEG. Kind and size are read from the header before a pixel is decoded,
/// and no file gets more memory or time than that size needs.
/// </summary>
public static class EncodedPicture
{
    public const int MostBytes = 4 << 20;
    public const int LongestSide = 2048;

    private const int SmallestPage = 16;

    // a JPEG that sharpens bit by bit takes ten; each costs as much as the whole picture
    private const int MostScans = 100;

    private static ReadOnlySpan<byte> PngStart =>
        [0x89, 0x50, 0x4E, 0x47, 13, 10, 26, 10, 0, 0, 0, 13, 0x49, 0x48, 0x44, 0x52];

    /// <summary>Whether the header tells of a PNG or JPEG within the limits.</summary>
    public static bool IsAcceptable(ReadOnlySpan<byte> bytes) =>
        bytes.Length <= MostBytes && SizeOf(bytes) is ( > 0 and <= LongestSide, > 0 and <= LongestSide);

    /// <summary>A sprite with one unit to a pixel; null for what is no such picture, too large or broken.</summary>
    /// <param name="bytes">The file.</param>
    /// <param name="name">The sprite's name.</param>
    /// <param name="isRound">Cuts its corners away, for a round frame.</param>
    public static Sprite? ToSprite(byte[] bytes, string name = "", bool isRound = false)
    {
        if (!IsAcceptable(bytes) || Decode(bytes) is not { } picture)
            return null;
        if (isRound)
            CutRound(picture);
        var size = new Vector2(picture.Width, picture.Height);
        return new Sprite
        {
            Name = name,
            Page = PageOf(picture, name),
            Source = new(0, 0, picture.Width, picture.Height),
            Size = size,
            Offset = Vector2.Zero,
            Extent = size,
            Pivot = new(0.5f),
        };
    }

    private static ImageResult? Decode(byte[] bytes)
    {
        try
        {
            return (bytes.AsSpan().StartsWith(PngStart) ? PlainPng.Of(bytes) : bytes) is { } file
                ? ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha)
                : null;
        }
        catch (Exception)
        {
            return null; // the decoder has no exception of its own
        }
    }

    private static void CutRound(ImageResult picture)
    {
        var middle = new Vector2(picture.Width, picture.Height) / 2;
        for (var i = 0; i < picture.Width * picture.Height; i++)
        {
            var away = ((new Vector2(i % picture.Width + 0.5f, i / picture.Width + 0.5f) - middle) / middle).Length();
            picture.Data[i * 4 + 3] = (byte)(picture.Data[i * 4 + 3] * Math.Clamp((1 - away) * middle.X, 0, 1));
        }
    }

    // a page is halved again and again for drawing it small, so its sides are powers of two
    private static AtlasPage PageOf(ImageResult picture, string name)
    {
        var width = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(picture.Width, SmallestPage));
        var height = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(picture.Height, SmallestPage));
        var pixels = new byte[width * height * 4];
        for (var y = 0; y < picture.Height; y++)
        {
            var from = picture.Data.AsSpan(y * picture.Width * 4, picture.Width * 4);
            var to = pixels.AsSpan(y * width * 4);
            for (var i = 0; i < from.Length; i += 4)
            {
                var alpha = to[i + 3] = from[i + 3];
                for (var colour = i; colour < i + 3; colour++)
                    to[colour] = (byte)((from[colour] * alpha + 127) / 255);
            }
        }

        return new AtlasPage(name, width, height, pixels);
    }

    private static (int Width, int Height) SizeOf(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length >= 24 && bytes.StartsWith(PngStart))
            return (BinaryPrimitives.ReadInt32BigEndian(bytes[16..]), BinaryPrimitives.ReadInt32BigEndian(bytes[20..]));
        return bytes is [0xFF, 0xD8, .. var segments] && bytes.Count<byte>([0xFF, 0xDA]) <= MostScans
            ? SizeOfJpeg(segments)
            : default;
    }

    // each segment is 0xFF, its kind and its length; the first frame holds the size
    private static (int Width, int Height) SizeOfJpeg(ReadOnlySpan<byte> rest)
    {
        while (rest is [0xFF, var kind, ..] && rest.Length >= 9)
        {
            if (kind is 0xC0 or 0xC1 or 0xC2)
                return (Word(rest[7..]), Word(rest[5..]));
            var length = kind == 0xFF ? 1 : 2 + Word(rest[2..]);
            rest = rest[Math.Min(length, rest.Length)..];
        }

        return default;
    }

    private static int Word(ReadOnlySpan<byte> bytes) => BinaryPrimitives.ReadUInt16BigEndian(bytes);
}
