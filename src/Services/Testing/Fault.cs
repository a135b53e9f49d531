namespace Marrowbloom.Services.Testing;

/// <summary>What happens to a call on its way.</summary>
/// <param name="Lands">Whether the side gets the call.</param>
/// <param name="Replies">Whether anything comes back.</param>
/// <param name="Fails">Whether what comes back is an error.</param>
public sealed record Fault(bool Lands = true, bool Replies = true, bool Fails = false)
{
    public static readonly Fault None = new();
    public static readonly Fault Fail = new(Lands: false, Fails: true);
    public static readonly Fault Swallow = new(Lands: false, Replies: false);

    /// <summary>The call is done, and nothing comes back.</summary>
    public static readonly Fault LoseReply = new(Replies: false);

    /// <summary>The call is done, and an error comes back.</summary>
    public static readonly Fault FailReply = new(Fails: true);

    public double SecondsThere { get; init; }

    public double SecondsBack { get; init; }

    /// <summary>The call is done at once; its reply is late.</summary>
    public static Fault Delay(double seconds) => new() { SecondsBack = seconds };

    /// <summary>The call itself is late: others overtake it.</summary>
    public static Fault Hold(double seconds) => new() { SecondsThere = seconds };
}
