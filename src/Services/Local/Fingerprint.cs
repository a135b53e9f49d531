using System.Security.Cryptography;
using System.Text;

namespace Marrowbloom.Services.Local;

/// <summary>What the local side keeps of a token or a code that it has made up: enough to know it again.</summary>
internal static class Fingerprint
{
    public static string Of(string secret) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
