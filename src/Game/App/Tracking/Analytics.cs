namespace Marrowbloom.Game.App.Tracking;

/// <summary>
/// The one place through which milestones of play would leave the device. No service is attached, so nothing does: the
/// calls mark where one would listen.
/// </summary>
public static class Analytics
{
    public static void BeginTutorial()
    {
    }

    public static void EndTutorial()
    {
    }

    public static void LogLevelStart(int level)
    {
    }

    public static void LogLevelEnd(int level)
    {
    }

    public static void LogVirtualCurrencySpent(string item, int coins)
    {
    }

    public static void LogVirtualCurrencyEarn(int coins)
    {
    }

    public static void LogEvent(string name)
    {
    }

    public static void SetUserProperty(string property, string value)
    {
    }
}
