using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Configuration;

namespace Marrowbloom.Window.Tests;

/// <summary>
/// The program that players get, started for the first time. It is known only by its picture and its files.
/// </summary>
internal sealed class PublishedGame : IDisposable
{
    // small, for the picture may be drawn without a graphics card
    public const int Width = 360;
    public const int Height = 640;

    private readonly UnseenScreen _screen = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("marrowbloom-player-").FullName;
    private readonly Process _program;
    private Vector2 _corner;

    public PublishedGame(string program, VerificationDetails setting)
    {
        var settings = Path.Combine(_folder, "settings.tsv");
        File.WriteAllText(settings, $"{setting.FieldName}\t{setting.FieldValue}");
        _program = _screen.Start(
            program, "", ("MARROWBLOOM_DATA", _folder), ("MARROWBLOOM_SETTINGS", settings), ("LC_ALL", "C"));
    }

    /// <summary>Waits for the window and gives it its size.</summary>
    public void Arrange()
    {
        string? window = null;
        Until(() => (window = _screen.Find("Marrowbloom")) is not null, "no window opens");
        _screen.Do($"windowactivate --sync {window} windowsize --sync {window} {Width} {Height}");

        // the window's own geometry is given with the frame counted twice; the mouse knows better
        var mouse = _screen.Do($"mousemove --window {window} 0 0 getmouselocation");
        _corner = new(Number("x"), Number("y"));

        int Number(string name) =>
            int.Parse(Regex.Match(mouse, $@"{name}:(\d+)").Groups[1].Value, CultureInfo.InvariantCulture);
    }

    public void Click(Vector2 pixel) =>
        _screen.Do($"mousemove {(int)(_corner.X + pixel.X)} {(int)(_corner.Y + pixel.Y)} click 1");

    /// <summary>Clicks again and again, for a game that is busy takes no click.</summary>
    public void ClickUntil(Vector2 pixel, Func<bool> holds, string fault) => ClickUntil(() => pixel, holds, fault);

    public void ClickUntil(Func<Vector2?> choose, Func<bool> holds, string fault) => Until(
        () =>
        {
            if (holds())
                return true;
            if (choose() is { } pixel)
                Click(pixel);
            return false;
        },
        fault);

    public void Until(Func<bool> holds, string fault) => Wait.Until(
        () =>
        {
            if (_program.HasExited)
                Assert.Fail($"{fault}: the program has ended with {_program.ExitCode}");
            return holds();
        },
        fault,
        seconds: 240);

    public Hue[] HuesAt(params Vector2[] pixels) =>
        [.. _screen.ColoursAt([.. pixels.Select(pixel => _corner + pixel)]).Select(HueOf)];

    /// <summary>
    /// The plain text of one of the player's files; empty while there is none, or it is being swapped.
    /// </summary>
    public string Saved(string name)
    {
        try
        {
            return new DataEncryptor(new HostOptions().FileKey).Decrypt(File.ReadAllText(Path.Combine(_folder, name)));
        }
        catch (IOException)
        {
            return "";
        }
    }

    /// <summary>Ends the program as logging out does, and gives its exit code.</summary>
    public int End()
    {
        _screen.Start("sh", $"-c \"kill {_program.Id}\"");
        Wait.Until(() => _program.HasExited, "the program doesn't end");
        return _program.ExitCode;
    }

    public void Dispose()
    {
        _screen.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private static Hue HueOf((int Red, int Green, int Blue) colour) => colour switch
    {
        var (red, green, blue) when green > Math.Max(red, blue) + 40 => Hue.Green,
        var (red, _, blue) when blue > 160 && blue > red + 60 => Hue.Blue,
        ( > 200, > 140, < 130) => Hue.Yellow,
        ( > 170, < 110, < 130) => Hue.Red,
        ( > 120 and < 210, > 120 and < 210, > 120 and < 210) => Hue.Grey,
        ( > 230, > 200, > 160) => Hue.Cream,
        _ => Hue.Other,
    };
}
