using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;

namespace Marrowbloom.Game.Screens.Wheel;

/// <summary>After a free spin the wheel costs coins for some hours, also while the game is closed.</summary>
internal static class SpinTimer
{
    private static TimeSpan Period => TimeSpan.FromHours(RemoteConfig.Instance.SpinTimer);

    private static DateTime Now => GameHost.Current.Clock.Utc;

    /// <summary>The time until the next free spin; zero: it is free now.</summary>
    public static TimeSpan Left
    {
        get
        {
            if (!ScreenPreferences.PaidSpinEndTime.IsSet)
                return TimeSpan.Zero;
            if (new MomentKind(Period).Read(ScreenPreferences.PaidSpinEndTime.Value) is not { } end)
            {
                // setting the clock back and forth makes no spin free
                StartSpinTimer();
                return Period;
            }

            if (end > Now)
                return end - Now;
            ScreenPreferences.PaidSpinEndTime.Delete();
            return TimeSpan.Zero;
        }
    }

    public static void StartSpinTimer() => ScreenPreferences.PaidSpinEndTime.Value = StoredText.Of(Now + Period);
}
