using Marrowbloom.Board.Elements.Worms;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A pair on an egg, which hatches.</summary>
internal sealed class WormEggHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtWorm_help")
    {
        Lit = "2-3,4 2,2 2,6 4,0 4,4 4,8 6,2 6,6",
        Hand = "3,4",
        Shows = cell => cell.Element is WormEgg,
    });
