using System.Runtime.InteropServices;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Engine.Tests.Assets;

public sealed class PixelRunsTests
{
    [Theory]
    [InlineData(new uint[] { 7, 7, 7, 7 }, 2)]
    [InlineData(new uint[] { 1, 2, 2, 3 }, 5)]
    [InlineData(new uint[] { 1, 0xFFFFFFFF, 0xFFFFFFFF, 0xFFFFFFFF, 5, 5 }, 7)]
    [InlineData(new uint[] { 9 }, 2)]
    public void Pixels_come_back_and_data_that_was_cut_is_refused(uint[] pixels, int words)
    {
        var packed = PixelRuns.Pack(pixels);
        Assert.Equal(words * 4, packed.Length);

        var opened = new uint[pixels.Length];
        PixelRuns.Unpack(packed, MemoryMarshal.AsBytes(opened.AsSpan()));
        Assert.Equal(pixels, opened);

        // the same word by word, two pixels at a time
        Array.Clear(opened);
        var place = new PixelRuns.Place(pixels.Length);
        for (var (next, filled) = (0, 0); filled < pixels.Length;)
        {
            var word = MemoryMarshal.Cast<byte, int>(packed.AsSpan(next * 4, 4));
            var room = MemoryMarshal.Cast<uint, int>(opened.AsSpan(filled, Math.Min(2, pixels.Length - filled)));
            var (read, written) = place.Unpack(word, room);
            (next, filled) = (next + read, filled + written);
        }

        Assert.Equal(pixels, opened);

        for (var length = 0; length < packed.Length; length++)
            Assert.Throws<InvalidDataException>(() => PixelRuns.Unpack(packed.AsSpan(0, length), new byte[pixels.Length * 4]));
        Assert.Throws<InvalidDataException>(() => PixelRuns.Unpack(packed, new byte[(pixels.Length + 1) * 4]));
    }
}
