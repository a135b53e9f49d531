using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;

namespace Marrowbloom.Game.App;

/// <summary>
/// What the player's age allows. The age and the consent window answer it once; every later start restores the answer.
/// </summary>
public sealed class Consent : Singleton<Consent>
{
    /// <summary>Tells every answer: true lets the friends' network and the cloud begin.</summary>
    public Signal<bool> OnUserAgeFetched { get; } = new();

    /// <summary>Whether neither window has to ask any more.</summary>
    public static bool IsAnswered => AppPreferences.UserAge.IsSet && AppPreferences.PersionalizeEnabled.Value;

    public static bool IsGrownUp => AppPreferences.UserAge.Value > Constants.ChildMaxAge;

    /// <summary>Sets the switches by the stored age and tells everyone.</summary>
    public void UserAgeFetched()
    {
        var isGiven = IsGrownUp;
        Constants.AWSSync = isGiven && Gateway.Side != ServiceSide.None && Constants.ConfiguredAWSSync;
        Constants.IsAgeAbove13 = isGiven;
        if (isGiven)
            AppPreferences.GetIpAddress.Value = true;
        OnUserAgeFetched.Emit(isGiven);
    }

    /// <summary>A build that doesn't ask for the age stores one that says so; a build that asks forgets it.</summary>
    internal static void SetAgeDefault()
    {
        if (!Constants.IsFamilyApp)
        {
            AppPreferences.UserAge.Value = AppPreferences.AgeNotAsked;
            Constants.IsAgeAbove13 = true;
        }
        else if (AppPreferences.UserAge.Value >= AppPreferences.AgeNotAsked)
        {
            AppPreferences.UserAge.Delete();
        }
    }
}
