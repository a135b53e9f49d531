namespace Marrowbloom.Services.Common;

/// <summary>The checks that paths and streams get on both sides.</summary>
internal static class Inputs
{
    /// <summary>The parts of a key or path. A disk and an address alike would read ".." as a step up.</summary>
    public static string[] PartsOf(string path)
    {
        var parts = path.Split('/');
        return parts.Any(part => part is "" or "." or ".." || part.Any(sign => sign == '\\' || char.IsControl(sign)))
            ? throw new PortException("a path has an empty part or leads out of its folder")
            : parts;
    }

    /// <summary>Reads a stream to its end, but never much beyond the limit.</summary>
    public static async Task<byte[]> ReadAtMost(Stream stream, int maxBytes, CancellationToken cancel)
    {
        using var all = new MemoryStream();
        var buffer = new byte[16 * 1024];
        while (await stream.ReadAsync(buffer, cancel).ConfigureAwait(false) is var read and > 0)
        {
            all.Write(buffer, 0, read);
            CheckSize(all.Length, maxBytes);
        }

        return all.ToArray();
    }

    public static void CheckSize(long size, int maxBytes)
    {
        if (size > maxBytes)
            throw new PortException($"it is larger than {maxBytes} bytes");
    }
}
