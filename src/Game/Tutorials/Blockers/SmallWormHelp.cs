using Marrowbloom.Board.Elements.Worms;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A pair among worms, which are all lit.</summary>
internal sealed class SmallWormHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtSmallWorm1")
    {
        Lit = "4,3-4",
        Hand = "4,4",
        SeenWhere = cell => cell.Element is Worm,
    });
