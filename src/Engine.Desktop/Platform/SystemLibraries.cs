using System.Runtime.InteropServices;

namespace Marrowbloom.Engine.Desktop.Platform;

/// <summary>
/// Libraries of a Linux system that .NET stands on. Where it finds none of their versions it ends the program, and only
/// a console hears why.
/// </summary>
internal static class SystemLibraries
{
    private const int OldestIcu = 60;

    /// <summary>What is missing and how to get it; null: nothing. To be asked before anything else runs.</summary>
    public static string? FindMissing()
    {
        if (!OperatingSystem.IsLinux())
            return null;
        // a number would be written with the help of ICU
        var icu = Enumerable.Range(OldestIcu, 40).Select(static version =>
            "libicuuc.so." + (char)('0' + version / 10) + (char)('0' + version % 10));
        if (!HasAny(icu))
        {
            AppContext.SetSwitch("System.Globalization.Invariant", true); // else the message would end the program
            return "The library ICU is missing. Install it; on Debian and Ubuntu:\nsudo apt install libicu-dev";
        }

        return HasAny(["libssl.so.3", "libssl.so.1.1"]) ? null
            : "The library OpenSSL is missing. Install it; on Debian and Ubuntu:\nsudo apt install openssl";
    }

    private static bool HasAny(IEnumerable<string> names) => names.Any(static name => NativeLibrary.TryLoad(name, out _));
}
