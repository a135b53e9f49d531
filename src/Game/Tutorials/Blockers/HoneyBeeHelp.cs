using Marrowbloom.Board.Elements.HoneyBees;
using Marrowbloom.Board.Elements.HoneyJars;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A group wakes a bee; then the jars that it has left are shown.</summary>
internal sealed class HoneyBeeHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtBigHit_help")
    {
        Lit = "2-4,4 4,1 4,7 7,4",
        Shows = cell => cell.Element is HoneyBee,
        InputAfter = 0.7,
    },
    new TutorialStep("") { Reveals = cell => cell.Element is HoneyJar, After = 3.5, InputAfter = 1 });
