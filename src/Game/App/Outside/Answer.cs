namespace Marrowbloom.Game.App.Outside;

/// <summary>Makes answers that are known at once. They too arrive in a later step.</summary>
public static class Answer
{
    /// <summary>The error of an update whose condition did not hold.</summary>
    public const string Refused = "the condition does not hold";

    /// <summary>The error of what the player has called off.</summary>
    public const string Cancelled = "the player cancelled";

    public static Answer<Done> Done() => Of(default(Done));

    public static Answer<T> Of<T>(T value) => Given(Reply<T>.Of(value));

    public static Answer<T> Error<T>(string error) => Given(Reply<T>.Failed(error));

    private static Answer<T> Given<T>(Reply<T> reply)
    {
        var answer = new Answer<T>();
        answer.Give(reply);
        return answer;
    }
}
