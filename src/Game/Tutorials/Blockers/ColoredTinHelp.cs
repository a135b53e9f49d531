using Marrowbloom.Board.Elements.Tins;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A coloured tin wants a group of its own colour.</summary>
internal sealed class ColoredTinHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_coloredTin")
    {
        Lit = "3-5,2-3",
        Hand = "5,2",
        Shows = cell => cell.Element is Tin,
    });
