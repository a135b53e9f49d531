using System.Buffers.Binary;
using System.IO.Compression;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Engine.Tests.Assets;

public sealed class EncodedPictureTests
{
    // 3 x 2 pixels, red at half strength
    private static readonly byte[] Png = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAAAMAAAACCAYAAACddGYaAAAAE0lEQVQI12P8z8DQwAAFTAxIAAAkNQGDKU8lAgAAAABJRU5ErkJg"
        + "gg==");

    // 3 x 2 pixels of grey
    private static readonly byte[] Jpeg = Convert.FromBase64String(
        "/9j/4AAQSkZJRgABAQAAAQABAAD/2wBDAAMCAgMCAgMDAwMEAwMEBQgFBQQEBQoHBwYIDAoMDAsKCwsNDhIQDQ4RDgsLEBYQERMU"
        + "FRUVDA8XGBYUGBIUFRT/wAALCAACAAMBAREA/8QAFAABAAAAAAAAAAAAAAAAAAAAAP/EABQQAQAAAAAAAAAAAAAAAAAAAAD/2gAI"
        + "AQEAAD8AP//Z");

    // 5 x 3 pixels of a palette in seven passes: the first is clear, the last green, and the others are red
    private static readonly byte[] Interlaced = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAAAUAAAADCAMAAAEb7wVcAAAACVBMVEUAAAD/AAAA/wD0g79+AAAAAXRSTlMAQObYZgAAABRJREFUCNdj"
        + "YGBgBEFGJiCGICAAAACkABDSj0FrAAAAAElFTkSuQmCC");

    [Fact]
    public void Both_kinds_become_premultiplied_sprites_of_their_size()
    {
        var (png, jpeg) = (EncodedPicture.ToSprite(Png)!, EncodedPicture.ToSprite(Jpeg)!);
        Assert.Equal((new(3, 2), new(3, 2)), (png.Size, jpeg.Size));
        Assert.Equal([128, 0, 0, 128, 0, 0, 0, 0], png.Page.LoadPixels()[8..16]);
        Assert.Equal([128, 128, 128, 255], jpeg.Page.LoadPixels()[..4]);
        var interlaced = EncodedPicture.ToSprite(Interlaced)!.Page;
        var (pixels, last) = (interlaced.LoadPixels(), (2 * interlaced.Width + 4) * 4);
        Assert.Equal([0, 0, 0, 0, 255, 0, 0, 255], pixels[..8]);
        Assert.Equal([255, 0, 0, 255, 0, 255, 0, 255], pixels[(last - 4)..(last + 4)]);
    }

    [Fact]
    public void What_is_too_large_cut_short_or_of_another_kind_is_refused()
    {
        byte[] widePng = [.. Png], wideJpeg = [.. Jpeg];
        widePng[18] = wideJpeg[Jpeg.AsSpan().IndexOf<byte>([0xFF, 0xC0]) + 7] = 8;
        byte[][] refused = [[], widePng, wideJpeg, "GIF89a and more than a header's length"u8.ToArray(), [.. Png, .. new byte[4 << 20]]];
        Assert.All(refused, bytes => Assert.False(EncodedPicture.IsAcceptable(bytes)));
        Assert.All(Enumerable.Range(0, Png.Length - 20), length => Assert.Null(EncodedPicture.ToSprite(Png[..length])));
    }

    [Fact]
    public void No_picture_gets_more_memory_or_time_than_its_size_needs()
    {
        var bomb = Pack(new byte[64 << 20]);
        Assert.InRange(bomb.Length, 0, 1 << 17);
        Assert.InRange(PlainPng.Of(bomb)!.Length, 0, 1 << 9);
        Assert.Equal(new(8, 8), EncodedPicture.ToSprite(bomb)!.Size);

        // all rows are there, but the data doesn't end
        var endless = Pack(new byte[8 * 33], isWhole: false);
        Assert.InRange(PlainPng.Of(endless)!.Length, 0, 1 << 9);

        var claim = Pack(new byte[8 * 33]);
        BinaryPrimitives.WriteInt32BigEndian(claim.AsSpan(33), int.MaxValue);
        Assert.Null(EncodedPicture.ToSprite(claim));
        BinaryPrimitives.WriteInt32BigEndian(claim.AsSpan(33), -1);
        Assert.Null(EncodedPicture.ToSprite(claim));

        var scan = Jpeg.AsSpan(Jpeg.AsSpan().IndexOf<byte>([0xFF, 0xDA])..^2).ToArray();
        Assert.False(EncodedPicture.IsAcceptable([.. Jpeg[..^2], .. Enumerable.Repeat(scan, 1000).SelectMany(part => part)]));
    }

    /// <summary>A PNG of 8 x 8 pixels with any data.</summary>
    private static byte[] Pack(byte[] rows, bool isWhole = true)
    {
        using var data = new MemoryStream();
        byte[] packed;
        using (var packing = new ZLibStream(data, CompressionLevel.SmallestSize, leaveOpen: true))
        {
            packing.Write(rows);
            packing.Flush();
            packed = data.ToArray();
        }

        if (isWhole)
            packed = data.ToArray();
        var header = Png[..33];
        (header[19], header[23], header[24], header[25]) = (8, 8, 8, 6);
        var length = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(length, packed.Length);
        return [.. header, .. length, .. "IDAT"u8, .. packed, 0, 0, 0, 0, .. Png[^12..]];
    }
}
