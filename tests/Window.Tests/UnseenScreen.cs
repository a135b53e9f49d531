using System.ComponentModel;
using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowbloom.Window.Tests;

/// <summary>
/// A screen that nobody sees, with a window manager, and with hands for mouse and keys. Windows that this process opens from
/// now on stand on it. Where a tool for it is missing, the test is skipped. A process has one at a time, so the tests
/// that use it are one collection.
/// </summary>
internal sealed partial class UnseenScreen : IDisposable
{
    private const int Width = 1280;
    private const int Height = 1024;

    private readonly string _folder = Directory.CreateTempSubdirectory("marrowbloom-screen-").FullName;
    private readonly Stack<Process> _running = new();

    public UnseenScreen()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "a screen that nobody sees needs Linux");
        // without "noreset" the screen starts anew, and drops whoever is coming, when its only client leaves
        var server = Start("Xvfb", $"-noreset -displayfd 1 -screen 0 {Width}x{Height}x24 -fbdir {_folder}");
        SetEnvironment("DISPLAY", ":" + server.StandardOutput.ReadLine());
        // what players keep belongs to this screen, too; the tests' own sound is heard by nobody
        SetEnvironment("XDG_DATA_HOME", _folder);
        SetEnvironment("ALSOFT_DRIVERS", "null");
        Start("openbox", "");
        try
        {
            Wait.Until(() => TryDo("get_num_desktops") is not null, "no window manager runs");
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Starts a program on the screen; it ends with the screen.</summary>
    public Process Start(string program, string arguments, params (string Name, string Value)[] environment)
    {
        try
        {
            var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
            foreach (var (name, value) in environment)
                start.Environment[name] = value;
            var process = Process.Start(start)!;
            process.ErrorDataReceived += static (_, _) => { }; // nobody else would empty the pipe
            process.BeginErrorReadLine();
            _running.Push(process);
            return process;
        }
        catch (Win32Exception)
        {
            Dispose();
            Assert.Skip($"{program} is not installed; on Debian and Ubuntu: sudo apt install xvfb openbox xdotool x11-utils");
            throw;
        }
    }

    /// <summary>Moves the mouse, presses keys or handles a window, as a player would; returns what the tool answers.</summary>
    public string Do(string what) => TryDo(what) ?? throw new InvalidOperationException($"this can't be done: {what}");

    /// <summary>The window of this title, as soon as it can be seen.</summary>
    public string? Find(string title) => TryDo($"search --onlyvisible --name \"^{title}$\"");

    /// <summary>How many pixels of the screen are of this colour, as in 0xRRGGBB.</summary>
    public int Count(uint colour)
    {
        var count = 0;
        foreach (var pixel in ReadPixels())
            count += (pixel & 0xFFFFFF) == colour ? 1 : 0;
        return count;
    }

    /// <summary>Red, green and blue at these pixels of the screen, all at one moment.</summary>
    public (int Red, int Green, int Blue)[] ColoursAt(Vector2[] places)
    {
        var pixels = ReadPixels();
        var colours = new (int, int, int)[places.Length];
        for (var i = 0; i < places.Length; i++)
        {
            var pixel = pixels[(int)places[i].Y * Width + (int)places[i].X];
            colours[i] = ((byte)(pixel >> 16), (byte)(pixel >> 8), (byte)pixel);
        }

        return colours;
    }

    public void Dispose()
    {
        while (_running.TryPop(out var process))
        {
            process.Kill();
            process.WaitForExit();
            process.Dispose();
        }

        Directory.Delete(_folder, recursive: true);
    }

    private Span<uint> ReadPixels()
    {
        var image = File.ReadAllBytes(Path.Combine(_folder, "Xvfb_screen0"));
        return MemoryMarshal.Cast<byte, uint>(image.AsSpan(image.Length - Width * Height * 4));
    }

    private string? TryDo(string what)
    {
        var tool = Start("xdotool", what);
        var answer = tool.StandardOutput.ReadToEnd().Trim();
        tool.WaitForExit();
        _running.Pop();
        return tool.ExitCode == 0 ? answer : null;
    }

    private static void SetEnvironment(string name, string value)
    {
        Environment.SetEnvironmentVariable(name, value);
        _ = SetNative(name, value, 1); // native libraries don't see what .NET sets
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetNative(string name, string value, int overwrite);
}
