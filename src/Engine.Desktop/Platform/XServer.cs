using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Marrowbloom.Engine.Desktop.Platform;

/// <summary>
/// Linux' X library ends the program at the first request that the screen's server refuses: a graphics context without a
/// working driver, say. Here whoever asked goes on without an answer, and can say what is wrong.
/// </summary>
internal static unsafe partial class XServer
{
    private const string Library = "libX11.so.6";

    public static void SurviveRefusals()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad(Library, out _))
            SetErrorHandler(&Ignore);
    }

    [LibraryImport(Library, EntryPoint = "XSetErrorHandler")]
    private static partial nint SetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Ignore(nint display, nint error) => 0;
}
