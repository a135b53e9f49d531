using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Frame;

namespace Marrowbloom.Game.Profile;

/// <summary>What holds for one run of the game, and what every start sets back.</summary>
public sealed partial class UserProfile
{
    public const int UserPasswordMinLength = 4;

    /// <summary>The hard levels of the special event.</summary>
    public static readonly IReadOnlyList<int> HardLevelDataForSpecialEvent = [5, 11, 16, 21, 26, 30];

    /// <summary>True once the trophy event of an older version, whose clock was wrong, has been ended.</summary>
    private static readonly Preference<bool> TrophyTimerIssue = new("TrophyTimerIssue", false);

    private bool _doShowUpdateScreen;
    private bool _allowToUseCoinDirectly;
    private bool _specialEventDecorAvailable;

    /// <summary>There is a newer version, and the map has yet to say so.</summary>
    public static bool DoShowUpdateScreen
    {
        get => Instance._doShowUpdateScreen;
        set => Instance._doShowUpdateScreen = value;
    }

    /// <summary>Coins may be spent without asking the cloud for the balance first.</summary>
    public static bool AllowToUseCoinDirectly => Instance._allowToUseCoinDirectly;

    /// <summary>Popups wear the special event's decoration.</summary>
    public static bool SpecialEventDecorAvailable
    {
        get => Instance._specialEventDecorAvailable;
        set => Instance._specialEventDecorAvailable = value;
    }

    public static string DeviceInfo => GameUIController.Instance.IsPhone ? "Phone" : "Tablet";

    private void StartRun()
    {
        _allowToUseCoinDirectly = !Constants.AWSSync;
        ProfilePreferences.ClickedCinderholmLifeController.Value = false;
        ProfilePreferences.StoryStep1Completed.Value = true;
        ProfilePreferences.ShopScreenType.Value = 0;
        if (ProfilePreferences.TrophyTournamentPopup.IsSet)
            ProfilePreferences.TrophyTournamentPopup.Value = false;
    }

    private static void EndOldTrophyTournament()
    {
        if (TrophyTimerIssue.IsSet)
            return;
        TrophyTimerIssue.Value = true;
        EndTrophyTournament();
    }
}
