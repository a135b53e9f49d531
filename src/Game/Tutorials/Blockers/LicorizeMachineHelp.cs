using Marrowbloom.Board.Elements.Jams;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A pair beside a licorice machine. Then the player is free, until a window tells of the first jam.</summary>
internal sealed class LicorizeMachineHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtLicoriceHelp1")
    {
        Lit = "4,2-4 6,2 6,6",
        Shows = cell => cell.Element is LicoriceMachine,
    },
    new TutorialStep("txtLicoriceHelp2")
    {
        Window = HelpDiloguePopup.ScreenName,
        SeenWhere = cell => cell.Cover is Jam or LicoriceMachine,
        Awaits = cell => cell.Cover is Jam,
    })
{
    /// <summary>1 once the second step has begun in this attempt.</summary>
    public static readonly Preference<int> HelpDone = new("HelpDone", 0);

    protected override void OnStep() => HelpDone.Value = Step - 1;
}
