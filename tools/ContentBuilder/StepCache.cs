using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Marrowbloom.ContentBuilder;

/// <summary>
/// The single pictures or sounds that a step made last time, each under a hash of all that shapes it, so that one
/// changed source among hundreds costs only its own work. Several threads may ask at once.
/// </summary>
internal sealed class StepCache
{
    private readonly ConcurrentDictionary<string, Lazy<byte[]>> _used = new();
    private string _folder = "";
    private string _code = "";

    /// <summary>Begins a run of the step. What other code has made is not found.</summary>
    public void Open(string folder, string code)
    {
        (_folder, _code) = (Directory.CreateDirectory(folder).FullName, code);
        _used.Clear();
    }

    /// <summary>Reads what <paramref name="make"/> writes, or has written for the same recipe before.</summary>
    public BinaryReader Get(string recipe, Action<BinaryWriter> make)
    {
        var file = Path.Combine(_folder, Hash(_code + recipe));
        return new(new MemoryStream(_used.GetOrAdd(file, _ => new(() => ReadOrMake(file, make))).Value));
    }

    /// <summary>Throws away what this run has not asked for.</summary>
    public void Sweep()
    {
        foreach (var file in Directory.GetFiles(_folder).Except(_used.Keys))
            File.Delete(file);
        _used.Clear();
    }

    public static string Hash(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    private static byte[] ReadOrMake(string file, Action<BinaryWriter> make)
    {
        if (File.Exists(file))
            return File.ReadAllBytes(file);
        using var made = new MemoryStream();
        make(new BinaryWriter(made));
        var bytes = made.ToArray();
        // a build that is cut off leaves nothing half written under a name that counts
        File.WriteAllBytes(file + ".new", bytes);
        File.Move(file + ".new", file);
        return bytes;
    }
}
