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

    [Fact]
    public void Both_kinds_become_premultiplied_sprites_of_their_size()
    {
        var (png, jpeg) = (EncodedPicture.ToSprite(Png)!, EncodedPicture.ToSprite(Jpeg)!);
        Assert.Equal((new(3, 2), new(3, 2)), (png.Size, jpeg.Size));
        Assert.Equal([128, 0, 0, 128, 0, 0, 0, 0], png.Page.LoadPixels()[8..16]);
        Assert.Equal([128, 128, 128, 255], jpeg.Page.LoadPixels()[..4]);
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
}
