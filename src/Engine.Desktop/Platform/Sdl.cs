using System.Reflection;
using System.Runtime.InteropServices;

namespace Marrowbloom.Engine.Desktop.Platform;

/// <summary>
/// The few calls of the window library that MonoGame keeps to itself. It is the same library, already loaded.
/// </summary>
internal static unsafe partial class Sdl
{
    private const string Library = "SDL2";
    private const uint Minimised = 0x40;
    private const uint KeyOrMouseFocus = 0x200 | 0x400;
    private const uint ErrorBox = 0x10;
    private const int Command = 0x0C00;
    private const float UsualDpi = 96;
    private const uint RedGreenBlueAlpha = 0x16762004;

    static Sdl() => NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, Load);

    /// <summary>
    /// Windows made from now on need no display. On systems other than Linux they are real ones, but never shown.
    /// </summary>
    public static void DrawOffScreen()
    {
        if (OperatingSystem.IsLinux())
            SetHint("SDL_VIDEODRIVER", "offscreen");
    }

    /// <summary>Where there is no display the library draws for nobody, asked or not.</summary>
    public static bool HasDisplay =>
        Marshal.PtrToStringUTF8(GetCurrentVideoDriver()) is not ("offscreen" or "dummy") ||
        Environment.GetEnvironmentVariable("SDL_VIDEODRIVER") is { Length: > 0 };

    public static bool IsMinimised(nint window) => (GetWindowFlags(window) & Minimised) != 0;

    /// <summary>Whether the keys go to this window, or the mouse is over it.</summary>
    public static bool HasFocus(nint window) => (GetWindowFlags(window) & KeyOrMouseFocus) != 0;

    public static bool IsCommandHeld => (GetModState() & Command) != 0;

    /// <summary>Pictures a second of the display that the window is on; 0 where that is unknown.</summary>
    public static int RefreshRate(nint window)
    {
        var mode = stackalloc int[6]; // format, width, height, rate and a pointer
        return GetCurrentDisplayMode(GetWindowDisplayIndex(window), mode) == 0 ? mode[3] : 0;
    }

    /// <summary>Gives the window a square icon: four bytes a pixel (red, green, blue, alpha).</summary>
    public static void SetIcon(nint window, byte[] pixels)
    {
        var side = (int)Math.Sqrt(pixels.Length / 4);
        fixed (byte* first = pixels)
        {
            var surface = CreateSurface(first, side, side, 32, side * 4, RedGreenBlueAlpha);
            SetWindowIcon(window, surface);
            FreeSurface(surface);
        }
    }

    /// <summary>
    /// Shows a box of the system and waits until it is closed. Where none can be shown, nothing happens.
    /// </summary>
    public static void ShowError(string title, string text) =>
        // on Linux the box is as wide as its longest line
        _ = ShowSimpleMessageBox(ErrorBox, title, text.Replace(". ", ".\n", StringComparison.Ordinal), 0);

    /// <summary>
    /// The part that panels leave free of the display on which a window opens; null where it is unknown.
    /// </summary>
    public static (int Width, int Height)? UsableDisplay()
    {
        var bounds = stackalloc int[4];
        return GetDisplayUsableBounds(OpeningDisplay(), bounds) == 0 && bounds[2] > 0 ? (bounds[2], bounds[3]) : null;
    }

    /// <summary>
    /// Pixels of the display for each that a size is meant in. Windows counts windows in pixels; other systems make a
    /// window larger by themselves, or leave it to the player.
    /// </summary>
    public static float DisplayScale() => OperatingSystem.IsWindows() ? (DisplayDpi() ?? UsualDpi) / UsualDpi : 1;

    public static float? DisplayDpi() =>
        GetDisplayDPI(OpeningDisplay(), out var diagonal, out _, out _) == 0 && diagonal > 0 ? diagonal : null;

    /// <summary>Waits so many seconds, but no longer than until something comes in, which stays to be read.</summary>
    public static void AwaitEvent(double seconds)
    {
        if (seconds >= 0.001)
            _ = WaitEventTimeout(0, (int)(seconds * 1000));
    }

    public static string ClipboardText
    {
        get
        {
            var text = GetClipboardText();
            try
            {
                return Marshal.PtrToStringUTF8(text) ?? "";
            }
            finally
            {
                Free(text);
            }
        }
        set => _ = SetClipboardText(value);
    }

    [LibraryImport(Library, EntryPoint = "SDL_OpenURL", StringMarshalling = StringMarshalling.Utf8)]
    public static partial int OpenUrl(string url);

    /// <summary>Brings a minimised window back.</summary>
    [LibraryImport(Library, EntryPoint = "SDL_RestoreWindow")]
    public static partial void Restore(nint window);

    /// <summary>Lets the screen go dark after a while, as the player has set it.</summary>
    [LibraryImport(Library, EntryPoint = "SDL_EnableScreenSaver")]
    public static partial void LetScreenSleep();

    [LibraryImport(Library, EntryPoint = "SDL_SetWindowMinimumSize")]
    public static partial void SetMinimumSize(nint window, int width, int height);

    /// <summary>Calls the watch for each event as it comes in, on the thread that reads them.</summary>
    [LibraryImport(Library, EntryPoint = "SDL_AddEventWatch")]
    public static partial void AddEventWatch(delegate* unmanaged[Cdecl]<nint, byte*, int> watch, nint data);

    [LibraryImport(Library, EntryPoint = "SDL_DelEventWatch")]
    public static partial void RemoveEventWatch(delegate* unmanaged[Cdecl]<nint, byte*, int> watch, nint data);

    [LibraryImport(Library, EntryPoint = "SDL_SetHint", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetHint(string name, string value);

    [LibraryImport(Library, EntryPoint = "SDL_GetCurrentVideoDriver")]
    private static partial nint GetCurrentVideoDriver();

    [LibraryImport(Library, EntryPoint = "SDL_GetModState")]
    private static partial int GetModState();

    [LibraryImport(Library, EntryPoint = "SDL_GetWindowFlags")]
    private static partial uint GetWindowFlags(nint window);

    [LibraryImport(Library, EntryPoint = "SDL_GetWindowDisplayIndex")]
    private static partial int GetWindowDisplayIndex(nint window);

    [LibraryImport(Library, EntryPoint = "SDL_GetCurrentDisplayMode")]
    private static partial int GetCurrentDisplayMode(int display, int* mode);

    [LibraryImport(Library, EntryPoint = "SDL_CreateRGBSurfaceWithFormatFrom")]
    private static partial nint CreateSurface(byte* pixels, int width, int height, int bits, int pitch, uint format);

    [LibraryImport(Library, EntryPoint = "SDL_FreeSurface")]
    private static partial void FreeSurface(nint surface);

    [LibraryImport(Library, EntryPoint = "SDL_SetWindowIcon")]
    private static partial void SetWindowIcon(nint window, nint surface);

    [LibraryImport(Library, EntryPoint = "SDL_ShowSimpleMessageBox", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int ShowSimpleMessageBox(uint kind, string title, string text, nint window);

    [LibraryImport(Library, EntryPoint = "SDL_GetDisplayUsableBounds")]
    private static partial int GetDisplayUsableBounds(int display, int* bounds);

    [LibraryImport(Library, EntryPoint = "SDL_GetDisplayDPI")]
    private static partial int GetDisplayDPI(int display, out float diagonal, out float horizontal, out float vertical);

    [LibraryImport(Library, EntryPoint = "SDL_GetGlobalMouseState")]
    private static partial uint GetGlobalMouseState(int* x, int* y);

    [LibraryImport(Library, EntryPoint = "SDL_GetPointDisplayIndex")]
    private static partial int GetPointDisplayIndex(int* point);

    [LibraryImport(Library, EntryPoint = "SDL_GetClipboardText")]
    private static partial nint GetClipboardText();

    [LibraryImport(Library, EntryPoint = "SDL_SetClipboardText", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetClipboardText(string text);

    [LibraryImport(Library, EntryPoint = "SDL_WaitEventTimeout")]
    private static partial int WaitEventTimeout(nint nowhere, int milliseconds);

    [LibraryImport(Library, EntryPoint = "SDL_free")]
    private static partial void Free(nint memory);

    // on Linux MonoGame opens its window on the display with the mouse
    private static int OpeningDisplay()
    {
        if (!OperatingSystem.IsLinux())
            return 0;
        var mouse = stackalloc int[2];
        _ = GetGlobalMouseState(mouse, mouse + 1);
        return Math.Max(GetPointDisplayIndex(mouse), 0);
    }

    private static nint Load(string name, Assembly assembly, DllImportSearchPath? path)
    {
        if (name != Library)
            return 0;
        var file = OperatingSystem.IsWindows() ? "SDL2.dll"
            : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib"
            : "libSDL2-2.0.so.0";
        return NativeLibrary.Load(file, assembly, path);
    }
}
