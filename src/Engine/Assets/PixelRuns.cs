using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Marrowbloom.Engine.Assets;

/// <summary>
/// Pixels packed so that they open at nearly the speed of a copy: drawings are mostly flat, so equal neighbours are
/// written once with their number. A number is followed by one pixel to repeat or, if it is negative, by that many
/// different ones.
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
            if (equal < 0)
                equal = pixels.Length - i;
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
            if (some.IsEmpty)
                return;
            packed.Add((uint)-some.Length);
            packed.AddRange(some);
        }
    }

    /// <summary>
    /// Packed pixels at a fifth of their size, for small pages of which there are many. No run begins with 0.
    /// </summary>
    public static byte[] Squeeze(byte[] packed)
    {
        const int Quality = 5; // 10 saves another sixth, but then the first build takes three times as long
        const int Window = 22;
        var squeezed = new byte[BrotliEncoder.GetMaxCompressedLength(packed.Length)];
        if (!BrotliEncoder.TryCompress(packed, squeezed, out var length, Quality, Window))
            throw new InvalidOperationException("the pixels can't be squeezed");
        return [.. MemoryMarshal.AsBytes<int>([0, packed.Length]), .. squeezed.AsSpan(0, length)];
    }

    /// <summary>Fills <paramref name="pixels"/>; data that is cut off or made for another size is refused.</summary>
    public static void Unpack(ReadOnlySpan<byte> data, Span<byte> pixels)
    {
        var rest = MemoryMarshal.Cast<byte, int>(pixels);
        if (new Place(rest.Length).Unpack(MemoryMarshal.Cast<byte, int>(data), rest).Written < rest.Length)
            throw new InvalidDataException("the pixels end too early");
    }

    /// <summary>How far the pixels are unpacked, so that it can be done bit by bit.</summary>
    internal struct Place(int pixels)
    {
        private int _unread = pixels;
        private int _left; // of the current run; below 0: of different pixels

        /// <summary>Goes on until the pixels are full or the packed ones at an end; says how many of each.</summary>
        // PERF: compiled well at once, since the first picture waits for it
        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public (int Read, int Written) Unpack(ReadOnlySpan<int> packed, Span<int> pixels)
        {
            var next = 0;
            var rest = pixels;
            while (!rest.IsEmpty && next < packed.Length)
            {
                if (_left == 0)
                {
                    _left = packed[next++];
                    if (_left == 0 || Math.Abs((long)_left) > _unread)
                        throw new InvalidDataException("the pixels don't fit the page");
                    continue;
                }

                var count = (int)Math.Min(Math.Abs((long)_left), rest.Length);
                if (_left > 0)
                {
                    rest[..count].Fill(packed[next]);
                    _left -= count;
                    if (_left == 0)
                        next++;
                }
                else
                {
                    count = Math.Min(count, packed.Length - next);
                    packed.Slice(next, count).CopyTo(rest);
                    _left += count;
                    next += count;
                }
                _unread -= count;
                rest = rest[count..];
            }

            return (next, pixels.Length - rest.Length);
        }
    }
}
