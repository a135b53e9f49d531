using System.Runtime.InteropServices;

namespace Marrowbloom.Engine.Desktop.Platform;

/// <summary>
/// The few calls of the sound library that MonoGame keeps to itself. It is the same library, already loaded.
/// </summary>
internal static unsafe partial class OpenAl
{
    private const string Library = "openal";
    private const int Connected = 0x313;
    private const int Second = 1000;

    private static Timer? _watch;

    /// <summary>
    /// Headphones are unplugged, and sound services start anew: what played there would be silent for good. From now
    /// on it is moved to what the system plays on then. That takes longer than a frame: the game's thread never does it.
    /// </summary>
    public static void StayConnected() => _watch ??= new Timer(static _ => Reconnect(), null, Second, Second);

    private static void Reconnect()
    {
        var device = GetContextsDevice(GetCurrentContext());
        var isConnected = 1;
        GetIntegers(device, Connected, 1, &isConnected);
        if (device == 0 || isConnected != 0)
            return;
        var reopen = (delegate* unmanaged[Cdecl]<nint, byte*, int*, byte>)GetProcAddress(device, "alcReopenDeviceSOFT");
        if (reopen != null)
            _ = reopen(device, null, null);
    }

    [LibraryImport(Library, EntryPoint = "alcGetCurrentContext")]
    private static partial nint GetCurrentContext();

    [LibraryImport(Library, EntryPoint = "alcGetContextsDevice")]
    private static partial nint GetContextsDevice(nint context);

    [LibraryImport(Library, EntryPoint = "alcGetIntegerv")]
    private static partial void GetIntegers(nint device, int what, int count, int* values);

    [LibraryImport(Library, EntryPoint = "alcGetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint GetProcAddress(nint device, string name);
}
