using System.Runtime.InteropServices;

namespace Marrowbloom.Engine.Assets;

/// <summary>
/// Pixels packed so that they open at nearly the speed of a copy: drawings are mostly flat, so equal neighbours are written
/// once with their number. A number is followed by one pixel to repeat or, if it is negative, by that many different ones.
/// </summary>
public static class PixelRuns
{
    public static byte[] Pack(ReadOnlySpan<uint> pixels)
    {
        var packed = new List<uint>();
        var different = 0; // where the pixels begin that are not written yet
        for (var i = 0; i < pixels.Length;)
        {
            var equal = pixels[i..].IndexOfAnyExcept(pixels[i]);
            if (equal < 0) equal = pixels.Length - i;
            if (equal > 2)
            {
                WriteDifferent(pixels[different..i]);
                packed.Add((uint)equal);
                packed.Add(pixels[i]);
                different = i + equal;
            }
            i += equal;
        }
        WriteDifferent(pixels[different..]);
        return MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(packed)).ToArray();

        void WriteDifferent(ReadOnlySpan<uint> some)
        {
            if (some.IsEmpty) return;
            packed.Add((uint)-some.Length);
            packed.AddRange(some);
        }
    }

    /// <summary>Fills <paramref name="pixels"/>; data that is cut off or made for another size is refused.</summary>
    public static void Unpack(ReadOnlySpan<byte> data, Span<byte> pixels)
    {
        var packed = MemoryMarshal.Cast<byte, int>(data);
        var rest = MemoryMarshal.Cast<byte, int>(pixels);
        while (!rest.IsEmpty)
        {
            var count = packed.Length < 2 ? 0 : packed[0];
            var length = Math.Abs((long)count);
            if (count == 0 || length > rest.Length || (count < 0 && length >= packed.Length))
                throw new InvalidDataException("the pixels end too early or don't fit the page");
            if (count > 0) rest[..count].Fill(packed[1]);
            else packed.Slice(1, -count).CopyTo(rest);
            packed = packed[(count > 0 ? 2 : 1 - count)..];
            rest = rest[(int)length..];
        }
    }
}
