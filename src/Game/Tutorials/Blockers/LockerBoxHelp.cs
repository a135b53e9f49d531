using Marrowbloom.Board.Elements.BoxLockers;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>Any group opens a box locker; then it wants its own colour.</summary>
internal sealed class LockerBoxHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtBoxlockerHelp1")
    {
        Lit = "0-1,3-4",
        Seen = "2,3 5,1 5,5",
        Shows = cell => cell.Cover is BoxLocker,
    },
    new TutorialStep("txtBoxlockerHelp2")
    {
        Lit = "0-1,3-4 1,2 1,5",
        Seen = "2,3 5,1 5,5",
        Shows = cell => cell.Cover is BoxLocker,
        AfterFreeMove = true,
        After = 0.5,
    });
