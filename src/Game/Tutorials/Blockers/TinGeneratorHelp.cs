using Marrowbloom.Board.Elements.TinMachines;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A group on each side of a tin machine: the first makes it angry, the second makes it shoot.</summary>
internal sealed class TinGeneratorHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtFruitTin_help")
    {
        Lit = "2-3,3 3-8,4",
        Hand = "3,3",
        Shows = cell => cell.Element is TinMachine,
    },
    new TutorialStep("txtFruitTin_help")
    {
        Lit = "2-3,5 3-8,4",
        Shows = cell => cell.Element is TinMachine,
        After = 1.1,
    });
