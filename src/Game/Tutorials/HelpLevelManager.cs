using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Lessons;

namespace Marrowbloom.Game.Tutorials;

/// <summary>Finds the lesson of a level and runs it there.</summary>
internal static class HelpLevelManager
{
    public static IReadOnlyList<HelpDetails> Rows { get; } =
    [
        .. Basics.Rows,
        .. PowerLevelHelp.Rows,
        .. Covers.Rows,
        .. OnOneCell.Rows,
        .. Machines.Rows,
        .. OverSeveralCells.Rows,
        .. EachMove.Rows,
    ];

    /// <summary>Adds the level's tutorial, if it has one and the board is the one it was written for.</summary>
    public static void Begin(ITutorialStage stage)
    {
        if (!Constants.ShowHelp || !UserProfile.IsMainMap)
            return;
        if (Rows.FirstOrDefault(row => LevelOf(row) == stage.Level.Number) is not { } found)
            return;
        var tutorial = found.Make(stage);
        if (tutorial.FindMisfit() is { } misfit)
            stage.Level.Host.Log($"Level {stage.Level.Number} starts without its lesson {found.HelpDesc}: {misfit}.");
        else
            stage.Level.Object.Add(tutorial);
    }

    private static int LevelOf(HelpDetails row) =>
        UserProfile.LevelSequenceDetails?.HelpLevelOf(row.HelpDesc) ?? row.HelpLevel;
}
