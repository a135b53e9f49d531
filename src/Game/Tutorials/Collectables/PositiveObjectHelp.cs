using Marrowbloom.Board.Elements.PowerJars;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>A power jar frees its power.</summary>
internal sealed class PositiveObjectHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtHelpPowerJar")
    {
        Lit = "4,3-5 3,4 2,1 2,7 4,1 4,7 6,1 6,3 6,5 6,7",
        Hand = "4,5",
        Shows = cell => cell.Element is PowerJar,
    });
