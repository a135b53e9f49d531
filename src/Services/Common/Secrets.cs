using System.Security.Cryptography;
using System.Text;

namespace Marrowbloom.Services.Common;

/// <summary>
/// Keeps tokens by name, enciphered with AES-GCM under a random key of this installation, in files that only the user
/// can read. It waits for the disk: call it on a worker.
/// </summary>
/// <param name="folder">The data folder; none: in memory.</param>
public sealed class Secrets(string? folder)
{
    private const string KeyFile = "key";
    private const int KeySize = 32;
    private const int NonceSize = 12;
    private const int TagSize = 16;

    private readonly Lock _lock = new();
    private readonly Dictionary<string, string> _inMemory = [];

    /// <summary>None also for a secret that was damaged, or whose key is gone.</summary>
    public string? Read(string name)
    {
        lock (_lock)
        {
            if (folder is null)
                return _inMemory.GetValueOrDefault(name);
            if (Bytes(FileOf(name)) is not { Length: >= NonceSize + TagSize } box || StoredKey() is not { } key)
                return null;
            var plain = new byte[box.Length - NonceSize - TagSize];
            using var cipher = new AesGcm(key, TagSize);
            try
            {
                cipher.Decrypt(box[..NonceSize], box[NonceSize..^TagSize], box[^TagSize..], plain, Utf8(name));
                return Encoding.UTF8.GetString(plain);
            }
            catch (CryptographicException)
            {
                return null;
            }
        }
    }

    public void Write(string name, string secret)
    {
        lock (_lock)
        {
            if (folder is null)
            {
                _inMemory[name] = secret;
                return;
            }

            var (nonce, plain, tag) = (RandomNumberGenerator.GetBytes(NonceSize), Utf8(secret), new byte[TagSize]);
            var enciphered = new byte[plain.Length];
            using var cipher = new AesGcm(StoredKey() ?? NewKey(), TagSize);
            cipher.Encrypt(nonce, plain, enciphered, tag, Utf8(name));
            PrivateFile.Write(PathOf(FileOf(name)), [.. nonce, .. enciphered, .. tag], replace: true);
        }
    }

    public void Delete(string name)
    {
        lock (_lock)
        {
            _inMemory.Remove(name);
            if (folder is not null && File.Exists(PathOf(FileOf(name))))
                File.Delete(PathOf(FileOf(name)));
        }
    }

    private static byte[] Utf8(string text) => Encoding.UTF8.GetBytes(text);

    private static string FileOf(string name) => Convert.ToHexStringLower(SHA256.HashData(Utf8(name)), 0, 12);

    private byte[]? StoredKey() => Bytes(KeyFile) is { Length: KeySize } key ? key : null;

    private byte[] NewKey()
    {
        var key = RandomNumberGenerator.GetBytes(KeySize);
        PrivateFile.Write(PathOf(KeyFile), key, replace: true);
        return key;
    }

    private byte[]? Bytes(string file) => File.Exists(PathOf(file)) ? File.ReadAllBytes(PathOf(file)) : null;

    private string PathOf(string file) => Path.Combine(folder!, "Secrets", file);
}
