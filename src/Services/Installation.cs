using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Services;

/// <summary>
/// This copy of the game as its environment sets it up: the settings, and the folders that follow from them. Read
/// before the window opens.
/// </summary>
public sealed class Installation
{
    /// <param name="variable">Reads a variable of the environment.</param>
    /// <exception cref="IOException">The settings file can't be read.</exception>
    public Installation(Func<string, string?> variable)
    {
        string? Given(string name) => variable(name) is { Length: > 0 } value ? value : null;

        Settings =
        [
            .. Given("MARROWBLOOM_SERVICES") is { } side ? new VerificationDetails[] { new("Services", side) } : [],
            .. Given("MARROWBLOOM_SETTINGS") is { } file ? ReadSettings(file) : [],
            .. PackagedSettings(),
        ];
        Side = Gateway.SideNamed(Setting("Services")) ?? ServiceSide.None;
        var home = Path.GetFullPath(Given("MARROWBLOOM_DATA") ?? UsualFolder());
        // practice coins must never reach a real cloud, nor a test cloud's the live one
        var backend = Setting("Backend") == "live" ? "Live" : "Test";
        DataFolder = Side == ServiceSide.Remote ? Path.Combine(home, $"Remote{backend}") : home;
        LocalFolder = Path.GetFullPath(Given("MARROWBLOOM_LOCAL_SERVICES") ?? Path.Combine(home, "LocalServices"));
    }

    /// <summary>Of two rows with one name the first counts.</summary>
    public IReadOnlyList<VerificationDetails> Settings { get; }

    public ServiceSide Side { get; }

    public string DataFolder { get; }

    public string LocalFolder { get; }

    /// <summary>Reads the environment; where that fails it says why and gives none.</summary>
    public static Installation? Read(Action<string> log)
    {
        try
        {
            return new Installation(Environment.GetEnvironmentVariable);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            log($"The settings can't be read: {error.Message}");
            return null;
        }
    }

    public GameServices MakeServices() => new() { DataFolder = DataFolder, LocalFolder = LocalFolder };

    /// <summary>Begins the game with these settings and their services.</summary>
    public void Begin(GameHost host)
    {
        host.Provide<IServices>(MakeServices());
        GameStart.Begin(host, Settings);
    }

    private static string UsualFolder() => Path.Combine(
        Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        Constants.GameName);

    // whoever publishes the game may have put a file of their own before the packaged one
    private static IEnumerable<VerificationDetails> PackagedSettings()
    {
        try
        {
            var folder = Path.Combine(ContentFolder.Find(), "config");
            var own = Path.Combine(folder, "Settings.tsv");
            return
            [
                .. File.Exists(own) ? ReadSettings(own) : [],
                .. ReadSettings(Path.Combine(folder, "VerificationData.tsv")),
            ];
        }
        catch (DirectoryNotFoundException)
        {
            return []; // the window tells of missing content
        }
    }

    private static IEnumerable<VerificationDetails> ReadSettings(string file) => File.ReadAllLines(file)
        .Select(line => line.Split('\t'))
        .Where(cells => cells.Length > 1)
        .Select(cells => new VerificationDetails(cells[0].Trim(), cells[1].Trim()));

    private string Setting(string name) => Settings.FirstOrDefault(row => row.FieldName == name)?.FieldValue ?? "";
}
