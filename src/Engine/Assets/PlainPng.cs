using System.Buffers.Binary;
using System.IO.Compression;

namespace Marrowbloom.Engine.Assets;

/// <summary>
/// Writes a PNG from outside anew, with no more in it than its header needs, before it comes to the decoder: that one
/// would unpack a few kilobytes to gigabytes, and believe any length that a chunk claims.
/// </summary>
internal static class PlainPng
{
    /// <summary>The file's signature and its first chunk, which tells size and kind.</summary>
    private const int HeaderLength = 33;

    private const int ChunkFrame = 12;

    /// <summary>Where each pass of an interlaced picture begins, and from pixel to pixel.</summary>
    private static readonly (int Left, int Top, int Across, int Down)[] Passes =
        [(0, 0, 8, 8), (4, 0, 8, 8), (0, 4, 4, 8), (2, 0, 4, 4), (0, 2, 2, 4), (1, 0, 2, 2), (0, 1, 1, 2)];

    /// <summary>Null for a file that is broken or cut short.</summary>
    public static byte[]? Of(ReadOnlySpan<byte> file)
    {
        if (file.Length < HeaderLength || BytesOf(file[16..]) is not { } needed)
            return null;
        using var plain = new MemoryStream();
        using var packed = new MemoryStream();
        plain.Write(file[..HeaderLength]);
        for (var rest = file[HeaderLength..]; rest.Length >= ChunkFrame;)
        {
            var length = BinaryPrimitives.ReadUInt32BigEndian(rest);
            if (length > rest.Length - ChunkFrame)
                return null;
            var kind = rest.Slice(4, 4);
            var content = rest.Slice(8, (int)length);
            if (kind.SequenceEqual("IDAT"u8))
                packed.Write(content);
            else if (kind.SequenceEqual("PLTE"u8) || kind.SequenceEqual("tRNS"u8))
                Write(plain, kind, content);
            else if (kind.SequenceEqual("IEND"u8))
                break;
            rest = rest[((int)length + ChunkFrame)..];
        }

        packed.Position = 0;
        var pixels = new byte[needed];
        using (var unpacked = new ZLibStream(packed, CompressionMode.Decompress))
        {
            if (unpacked.ReadAtLeast(pixels, needed, throwOnEndOfStream: false) < needed)
                return null;
        }

        using var stored = new MemoryStream(needed + needed / 1000 + 64);
        using (var packing = new ZLibStream(stored, CompressionLevel.NoCompression, leaveOpen: true))
            packing.Write(pixels);
        Write(plain, "IDAT"u8, stored.GetBuffer().AsSpan(0, (int)stored.Length));
        Write(plain, "IEND"u8, []);
        return plain.ToArray();
    }

    /// <summary>How many bytes the rows of a picture take; null for a kind that PNG doesn't know.</summary>
    /// <param name="header">Width, height, bits, colours, two ways of packing and whether it comes in seven passes.</param>
    private static int? BytesOf(ReadOnlySpan<byte> header)
    {
        var channels = header[9] switch { 0 or 3 => 1, 2 => 3, 4 => 2, 6 => 4, _ => 0 };
        if (channels == 0 || header[8] is not (1 or 2 or 4 or 8 or 16) || header[12] > 1)
            return null;
        var (width, height) = (
            BinaryPrimitives.ReadInt32BigEndian(header), BinaryPrimitives.ReadInt32BigEndian(header[4..]));
        var bits = channels * header[8];
        return header[12] == 0 ? Rows(width, height)
            : Passes.Sum(pass => Rows(Part(width, pass.Left, pass.Across), Part(height, pass.Top, pass.Down)));

        int Rows(int across, int down) => across == 0 ? 0 : down * (1 + (across * bits + 7) / 8);

        static int Part(int side, int first, int step) => (side - first + step - 1) / step;
    }

    // the decoder reads no checksum
    private static void Write(MemoryStream target, ReadOnlySpan<byte> kind, ReadOnlySpan<byte> content)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, content.Length);
        target.Write(number);
        target.Write(kind);
        target.Write(content);
        target.Write([0, 0, 0, 0]);
    }
}
