using System.Globalization;
using System.Security.Cryptography;

namespace Marrowbloom.Services.Common;

/// <summary>Passwords as they are stored: PBKDF2 with SHA-256, as "pbkdf2-sha256$ROUNDS$SALT$HASH" in Base64.</summary>
internal static class Passwords
{
    private const string Scheme = "pbkdf2-sha256";
    private const int Rounds = 600_000;
    private const int SaltSize = 16;
    private const int HashSize = 32;

    /// <summary>Anybody can write a stored text: it must not keep a worker busy for hours.</summary>
    private const int MostRounds = 2_000_000;

    public static string Hash(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(SaltSize);
        var hash = Derive(password, salt, Rounds);
        return $"{Scheme}${Rounds}${Convert.ToBase64String(salt)}${Convert.ToBase64String(hash)}";
    }

    public static bool Matches(string password, string stored) =>
        stored.Split('$') is [Scheme, var count, var saltText, var hashText]
        && int.TryParse(count, NumberStyles.None, CultureInfo.InvariantCulture, out var rounds)
        && rounds is > 0 and <= MostRounds
        && Bytes(saltText, SaltSize) is { } salt
        && Bytes(hashText, HashSize) is { } hash
        && CryptographicOperations.FixedTimeEquals(Derive(password, salt, rounds), hash);

    private static byte[] Derive(string password, byte[] salt, int rounds) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA256, HashSize);

    private static byte[]? Bytes(string base64, int size)
    {
        var bytes = new byte[size];
        return Convert.TryFromBase64String(base64, bytes, out var written) && written == size ? bytes : null;
    }
}
