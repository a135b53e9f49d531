using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>Milestones that the friends' network counts for the makers. Only the live backend tells of them.</summary>
public static class AppEvents
{
    private static readonly int[] Milestones = [5, 10, 20, 50, 100, 250];

    private static bool IsOn =>
        IpAddressManager.IsLive && FacebookManager.IsInternetAvailable;

    /// <summary>A level was won for the first time; only a few levels count.</summary>
    public static void LogAchievedLevelEvent(int level)
    {
        if (!IsOn || !Milestones.Contains(level))
            return;
        Log("fb_mobile_level_achieved", new Row { ["fb_level"] = StoredText.Of(level) });
        Log($"LV{level}_Completed");
    }

    public static void LogAchievedVideoEvent(int count)
    {
        if (IsOn)
            Log($"Video_{count}_or_More");
    }

    /// <param name="price">The bucket of a purchase's base price, as in "4_99". Each is told once.</param>
    public static void LogAchievedInAppEvent(string price)
    {
        var isLogged = new Preference<bool>($"SP_{price}_or_More_1", false);
        if (!IsOn || isLogged.Value)
            return;
        Log($"SP_{price}_or_More");
        isLogged.Value = true;
    }

    /// <summary>A purchase, with its price and what else there is to tell of it.</summary>
    public static void LogInAppEvents(decimal price, string currencyCode, Row values)
    {
        if (!IsOn)
            return;
        values["fb_currency"] = currencyCode;
        Log("fb_mobile_purchase", values, price);
    }

    private static void Log(string name, Row? values = null, decimal valueToSum = 1)
    {
        values ??= new();
        values["_valueToSum"] = valueToSum;
        Gateway.Social.LogEvent(name, values);
    }
}
