using Marrowbloom.Board.Elements.Worms;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>Two pairs on an egg generator: each lays an egg, and the second throws both.</summary>
internal sealed class EggGeneratorHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("")
    {
        Lit = "1-6,4",
        Hand = "2,4",
        Shows = cell => cell.Element is EggGenerator,
    },
    new TutorialStep("txtWormEggGenerator")
    {
        Lit = "1-6,4",
        Hand = "2,4",
        Shows = cell => cell.Element is EggGenerator,
        After = 1,
    });
