using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Workbench.Live;

/// <summary>Who plays a month, and on which copy of the game.</summary>
internal sealed record Persona
{
    /// <summary>The level at which the month begins; 1: with the very first start.</summary>
    public int Level { get; init; } = 1;

    public int Age { get; init; } = 34;

    /// <summary>Whether the consent window gets a yes, in a copy that shows it.</summary>
    public bool Agrees { get; init; } = true;

    /// <summary>How likely a purchase is confirmed at the till.</summary>
    public double Spending { get; init; }

    /// <summary>How likely a tap goes to any button, and not to the one that leads on.</summary>
    public double Curiosity { get; init; }

    /// <summary>How likely a move is made without thinking.</summary>
    public double Carelessness { get; init; }

    /// <summary>How likely a tap on the map goes to an event, and not to the next level.</summary>
    public double Eagerness { get; init; } = 0.15;

    /// <summary>Those who share a computer.</summary>
    public static readonly IReadOnlyList<string> Household = ["Robin", "Kim", "Noor"];

    /// <summary>Those typed at the login. With more than one, players take turns at the computer.</summary>
    public IReadOnlyList<string> Names { get; init; } = ["Robin"];

    public DeviceFacts Device { get; init; } = new();

    /// <summary>Those that go before the packaged ones.</summary>
    public IReadOnlyList<VerificationDetails> Settings { get; init; } = [];

    /// <summary>The same, but a grown-up who lets the game use the cloud.</summary>
    public Persona WithCloud => this with
    {
        Age = Math.Max(Age, 20),
        Agrees = true,
        Settings = [.. Settings.Where(setting => setting != new VerificationDetails("Services", "none"))],
    };

    public bool HasServices => !Settings.Contains(new("Services", "none"));

    public static Persona Draw(RandomStream chance)
    {
        (double Odds, VerificationDetails Setting)[] settings =
        [
            (0.06, new("Services", "none")),
            (0.12, new("isFamilyApp_Google", "false")),
            (0.2, new("CurrentSpecialEvent", "Easter2019")),
        ];
        return new()
        {
            Level = chance.Pick([1, 1, 1, 1, 28, 45, chance.Next(50, 400), UserProfile.PackagedLevels - 12]),
            Age = chance.Next(100) < 8 ? 9 : 34,
            Agrees = chance.Next(3) > 0,
            Spending = chance.Pick([0, 0, 0.1, 0.7]),
            Curiosity = chance.Pick([0.1, 0.2, 0.4]),
            Carelessness = chance.Pick([0, 0, 0.1, 0.5]),
            Eagerness = chance.Pick([0.15, 0.15, 0.7]),
            Names = chance.Next(8) == 0 ? ["Robin", "Kim"] : ["Robin"],
            Device = new() { Country = chance.Pick(["", "US", "DE", "BR", "JP"]) },
            Settings = [.. settings.Where(row => chance.NextDouble() < row.Odds).Select(row => row.Setting)],
        };
    }

    public override string ToString() => string.Join(", ", [
        $"{string.Join(" and ", Names)} from level {Level}",
        FormattableString.Invariant($"age {Age}, spending {Spending}, curiosity {Curiosity}"),
        .. Settings.Select(setting => $"{setting.FieldName}={setting.FieldValue}")]);
}
