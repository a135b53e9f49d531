using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Marrowbloom.Pixel.Tests.Sound;

/// <summary>Gives every machine a sound device. The first window or picture opens it, so this comes before all tests.</summary>
internal static partial class UnheardDriver
{
    private const string Variable = "ALSOFT_DRIVERS";

    [ModuleInitializer]
    public static void Choose()
    {
        // what .NET sets itself, native libraries see on Windows only
        if (OperatingSystem.IsWindows()) Environment.SetEnvironmentVariable(Variable, "null");
        else _ = SetNativeVariable(Variable, "null", 1);
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetNativeVariable(string name, string value, int overwrite);
}
