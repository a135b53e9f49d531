using Marrowbloom.Board.Elements.WobbleToys;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A toy wants a group of its own colour.</summary>
internal sealed class WobbleToyHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_FruitBlock")
    {
        Lit = "1,2-6 2,3 2,5",
        Hand = "1,6",
        Shows = cell => cell.Element is WobbleToy,
    });
