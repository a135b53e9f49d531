using Marrowbloom.Board.Elements.LayeredBlocks;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A block loses a layer with each group beside it.</summary>
internal sealed class SixLayerHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtThreeLayer1")
    {
        Lit = "2-4,3 2-3,1 2-4,4 2-3,7 5,2 5,6",
        Hand = "3,3",
        Shows = cell => cell.Cover is LayeredBlock,
    },
    new TutorialStep("txtThreeLayer2")
    {
        Lit = "3-4,5 2-3,1 3-4,4 2-3,7 5,2 5,6",
        Shows = cell => cell.Cover is LayeredBlock,
        After = 1.1,
    });
