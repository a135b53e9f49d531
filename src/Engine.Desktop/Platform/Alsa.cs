using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Marrowbloom.Engine.Desktop.Platform;

/// <summary>
/// Linux' sound library writes a page of complaints where there is no sound card; one line of ours says the same.
/// </summary>
internal static unsafe partial class Alsa
{
    private const string Library = "libasound.so.2";

    public static void Quieten()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad(Library, out _))
            SetErrorHandler(&Ignore);
    }

    [LibraryImport(Library, EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetErrorHandler(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(byte* file, int line, byte* function, int error, byte* format)
    {
    }
}
