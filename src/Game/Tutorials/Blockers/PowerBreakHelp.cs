using Marrowbloom.Board.Elements.Jawbreakers;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>Only powers crack jawbreakers.</summary>
internal sealed class PowerBreakHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_jaybreaker")
    {
        Lit = "4,4 2,1 2,3 2,5 2,7 4,1 4,3 4,5 4,7 6,1 6,3 6,5 6,7",
        Hand = "4,4",
        Shows = cell => cell.Element is Jawbreaker,
    });
