using Marrowbloom.Game.Profile.Files;

namespace Marrowbloom.Game.Profile.Sessions;

/// <summary>One play session: a stretch of play without a long pause.</summary>
public sealed class SessionData : IStoredRecord<SessionData>
{
    public int SessionId { get; set; }

    public DateTime? StartTime { get; set; }

    /// <summary>When the player was last active in it; none while it runs.</summary>
    public DateTime? CompTime { get; set; }

    /// <summary>Money spent in the store.</summary>
    public float SpentAmount { get; set; }

    public int TotalPurchase { get; set; }

    /// <summary>How long the player had been away before.</summary>
    public TimeSpan InterSessionTime { get; set; }

    /// <summary>Zero while the session runs.</summary>
    public TimeSpan SessionDuration { get; set; }

    /// <summary>Levels started.</summary>
    public int PlayedTotalLevels { get; set; }

    /// <summary>1: the device's clock was set back during the session, its duration means nothing.</summary>
    public int TimeChanged { get; set; }

    /// <summary>Levels won on the main map.</summary>
    public int CompletedLevels { get; set; }

    /// <summary>Levels lost.</summary>
    public int TotalRetries { get; set; }

    public int TotalSpentCoins { get; set; }

    /// <summary>Seconds from the start of the program until the main menu was ready.</summary>
    public float GameLoadingTime { get; set; }

    /// <summary>The windows seen, joined by ","; "NA" for none.</summary>
    public string ScreenFlow { get; set; } = "NA";

    /// <summary>More than one: all the oldest sessions, added up.</summary>
    public int Count { get; set; } = 1;

    /// <summary>The most sessions of one day among those that it adds up.</summary>
    public int MostPerDay { get; set; } = 1;

    SessionData IStoredRecord<SessionData>.Copy() => (SessionData)MemberwiseClone();

    bool IStoredRecord<SessionData>.IsSameAs(SessionData other) => SessionId == other.SessionId;
}
