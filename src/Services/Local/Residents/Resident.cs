using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local.Residents;

/// <summary>
/// One of the garden's characters, who plays on at a steady pace: a row of content/local/residents.tsv.
/// </summary>
/// <param name="Name">As other players see it.</param>
/// <param name="Id">Digits: the id on the friends' network.</param>
/// <param name="AvatarId">The picture that shows the character.</param>
/// <param name="FirstLevel">The last unlocked level on the day a local cloud is made.</param>
/// <param name="Pace">Levels a day.</param>
public sealed record Resident(string Name, string Id, int AvatarId, int FirstLevel, double Pace)
{
    /// <summary>The key of the resident's rows.</summary>
    public string UniqueId => $"{LocalSide.Region}:00000000-0000-0000-0000-{Id.PadLeft(12, '0')}";

    /// <summary>Whether the character has a way of their own; the others only stand in rankings.</summary>
    public bool PlaysAlone => FirstLevel > 0;

    /// <summary>The last unlocked level, so long after the cloud was made.</summary>
    public int LevelAfter(TimeSpan time) =>
        (int)Math.Min(LevelScores.LastLevel, FirstLevel + (Pace * Math.Max(0, time.TotalDays)));

    internal static List<Resident> Read(PackagedCloud packaged) => RowText.Read(packaged.Text("residents.tsv") ?? "")
        .ConvertAll(row => new Resident(
            row.Text("name"), row.Text("id"), row.Int("avatar"), row.Int("first level"), (double)row.Number("pace")));
}
