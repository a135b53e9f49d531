using System.Buffers;
using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace Marrowbloom.Engine.Storage;

/// <summary>
/// The cipher of everything kept in the data folder: UTF-8 text, AES in ECB mode with PKCS7 padding, one line of
/// Base64. It keeps saves from casual editing and hides no secrets.
/// </summary>
public sealed class DataEncryptor
{
    private static readonly UTF8Encoding Utf8 = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    // half a sign in a player's name must not keep the rest from being saved
    private static readonly UTF8Encoding Lenient = new(encoderShouldEmitUTF8Identifier: false);

    private readonly byte[] _key;

    public DataEncryptor(string key)
    {
        _key = Utf8.GetBytes(key);
        if (_key.Length != 32)
            throw new ArgumentException("the key of the player files has 32 characters", nameof(key));
    }

    public string Encrypt(string toEncrypt)
    {
        using var aes = MakeAes();
        return Convert.ToBase64String(aes.EncryptEcb(Utf8.GetBytes(toEncrypt), PaddingMode.PKCS7));
    }

    /// <summary>Text that is no Base64 comes back as it is: files written by hand are read too.</summary>
    public string Decrypt(string toDecrypt) => Decrypt(Utf8.GetBytes(toDecrypt));

    /// <summary>Deciphers the content of a file.</summary>
    internal string Decrypt(byte[] file)
    {
        var bytes = new byte[Base64.GetMaxDecodedFromUtf8Length(file.Length)];
        if (Base64.DecodeFromUtf8(file, bytes, out _, out var length) != OperationStatus.Done)
            return Utf8.GetString(file).TrimStart('\uFEFF');
        using var aes = MakeAes();
        return Utf8.GetString(aes.DecryptEcb(bytes.AsSpan(0, length), PaddingMode.PKCS7));
    }

    /// <summary>The form of a name that is safe as a file or folder name.</summary>
    public string GetEncryptedString(string toEncrypt) => Encrypt(toEncrypt).Replace('/', '#');

    /// <summary>Enciphers what is written into <paramref name="target"/>, which stays open.</summary>
    internal void EncryptTo(Stream target, Action<TextWriter> write)
    {
        using var aes = MakeAes();
        aes.Mode = CipherMode.ECB;
        using var transform = aes.CreateEncryptor();
        using var base64 = new CryptoStream(target, new ToBase64Transform(), CryptoStreamMode.Write, leaveOpen: true);
        using var cipher = new CryptoStream(base64, transform, CryptoStreamMode.Write);
        using var text = new StreamWriter(cipher, Lenient, bufferSize: 32768);
        write(text);
    }

    private Aes MakeAes()
    {
        var aes = Aes.Create();
        aes.Key = _key;
        return aes;
    }
}
