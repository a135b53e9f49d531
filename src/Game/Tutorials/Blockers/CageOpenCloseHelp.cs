using Marrowbloom.Board.Elements.Doors;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>One group opens a bird cage, the next frees its bird.</summary>
internal sealed class CageOpenCloseHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtOpenclose_help1")
    {
        Lit = "4,3-5 1,4 2,1 2,7 4,2 4,6 6,4",
        Hand = "4,4",
        Shows = cell => cell.Element is BirdCage,
    },
    new TutorialStep("txtOpenclose_help2")
    {
        Lit = "4,3-4 2,4 2,1 2,7 4,2 4,6 6,4",
        Shows = cell => cell.Element is BirdCage,
        After = 1.1,
    });
