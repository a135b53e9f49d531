using System.Buffers.Binary;

namespace Marrowbloom.ContentBuilder.Typeface;

/// <summary>Bytes of a font file, highest first.</summary>
internal sealed class Table
{
    private readonly List<byte> _bytes = [];

    public int Length => _bytes.Count;

    public Table Byte(int value)
    {
        _bytes.Add((byte)value);
        return this;
    }

    /// <summary>Adds numbers of two bytes.</summary>
    public Table Add(params ReadOnlySpan<int> values)
    {
        foreach (var value in values)
            Byte(value >> 8).Byte(value);
        return this;
    }

    /// <summary>Adds numbers of four bytes.</summary>
    public Table Long(params ReadOnlySpan<int> values)
    {
        foreach (var value in values)
            Add(value >> 16, value);
        return this;
    }

    public Table Append(byte[] bytes)
    {
        _bytes.AddRange(bytes);
        return this;
    }

    public Table Append(Table table) => Append(table.ToArray());

    public Table Pad(int multiple)
    {
        while (_bytes.Count % multiple != 0)
            _bytes.Add(0);
        return this;
    }

    public uint Checksum()
    {
        var bytes = new byte[(_bytes.Count + 3) / 4 * 4];
        _bytes.CopyTo(bytes);
        var sum = 0u;
        for (var i = 0; i < bytes.Length; i += 4)
            sum += BinaryPrimitives.ReadUInt32BigEndian(bytes.AsSpan(i));
        return sum;
    }

    public byte[] ToArray() => [.. _bytes];
}
