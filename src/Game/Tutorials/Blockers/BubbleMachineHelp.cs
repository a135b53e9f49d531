using Marrowbloom.Board.Elements.Dispensers;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A window beside the lit machines tells where the jelly comes from.</summary>
internal sealed class BubbleMachineHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtBubbleMachine")
    {
        Window = HelpDiloguePopup.ScreenName,
        Seen = "1-6,4 3-4,3",
        Shows = cell => cell.Element is BubbleMachine,
    });
