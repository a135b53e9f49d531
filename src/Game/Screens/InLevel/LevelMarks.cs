using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>What the screens around a level note in the preferences. No rule depends on any of it.</summary>
internal static class LevelMarks
{
    private const int WrapperOrder = 42;
    private const int RockCandyOrder = 54;

    private static readonly Preference<int> FirstLaunchLevelPlay = new("FirstLaunchLevelPlay", 0);
    private static readonly Preference<bool> IsReplayButtonPress = new("isReplayButtonPress", false);
    private static readonly Preference<bool> IsReplayButtonLevel = new("isReplayButtonLevel", false);
    private static readonly Preference<bool> ObjectiveRockCanday = new("Objective_rockCanday", false);

    public static void ForgetLastRun()
    {
        IsReplayButtonPress.Value = false;
        ScreenPreferences.PowerPurchasePowerId.Value = "";
    }

    /// <summary>The booster screen shows these goals.</summary>
    public static void NoteGoals(IEnumerable<GoalSlot> goals)
    {
        IsReplayButtonPress.Value = IsReplayButtonLevel.Value = false;
        foreach (var goal in goals)
        {
            if (goal.Kind is { IsOrder: true, Number: WrapperOrder or RockCandyOrder })
                ObjectiveRockCanday.Value = goal.Kind.Number == RockCandyOrder;
        }
    }

    public static void NoteStart()
    {
        FirstLaunchLevelPlay.Value = 2;
        UserProfile.SetStoryBoardPrefs();
    }

    /// <summary>The player has pressed a power of which none is left.</summary>
    public static void NoteMissing(PanelPower power)
    {
        var name = power switch
        {
            PanelPower.Hammer => "hammerPower",
            PanelPower.HorizontalRocket => "HorizontalStripe",
            PanelPower.VerticalRocket => "BombPower",
            PanelPower.Swap => "swapPower",
            PanelPower.PlusOne => "PlusOnePower",
            _ => null,
        };
        if (name is not null)
            FreeUsed(name).Value = true;
    }

    private static Preference<bool> FreeUsed(string power) => new($"{power}FreeUsed", false);
}
