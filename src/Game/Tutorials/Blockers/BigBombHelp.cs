using Marrowbloom.Board.Elements.BigBombs;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A big bomb throws small ones at its last hit.</summary>
internal sealed class BigBombHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtPumpkinPopper")
    {
        Lit = "2,3-4",
        Hand = "2,4",
        Seen = "1,0 1,6 3,3 5,0 5,5",
        Shows = cell => cell.Cover is BigBomb,
    });
