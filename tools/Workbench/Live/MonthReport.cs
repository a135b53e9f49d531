using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowbloom.Workbench.Live;

/// <summary>What has come of a month.</summary>
/// <param name="Seed">Plays it again.</param>
/// <param name="Player">Who has played.</param>
/// <param name="Level">The level reached.</param>
/// <param name="Counts">How often levels were won and lost, goods booked, and each fault done.</param>
/// <param name="Windows">Those that were opened.</param>
/// <param name="Broken">The rule at which the month has ended, and when.</param>
/// <param name="Hash">Of all that stands in the diary.</param>
/// <param name="Seconds">What it took.</param>
internal sealed record MonthReport(
    int Seed,
    string Player,
    int Level,
    IReadOnlyDictionary<string, int> Counts,
    IReadOnlyCollection<string> Windows,
    IReadOnlyList<string> Broken,
    string Hash,
    double Seconds)
{
    private static readonly JsonSerializerOptions Form =
        new(JsonSerializerDefaults.Web) { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Those that the game has.</summary>
    [JsonIgnore]
    public IReadOnlyCollection<string> AllWindows { get; init; } = [];

    public string ToJson() => JsonSerializer.Serialize(this, Form);
}
