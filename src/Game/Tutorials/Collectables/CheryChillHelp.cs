using Marrowbloom.Board.Elements.Cherries;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>A power cracks the ice around cherries.</summary>
internal sealed class CheryChillHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtCherryChill")
    {
        Lit = "2,3 3-4,0-6 7,1-4 7,6",
        Hand = "2,3",
        Shows = cell => cell.Element is Cherry,
    });
