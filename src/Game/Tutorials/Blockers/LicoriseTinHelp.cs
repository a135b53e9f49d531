using Marrowbloom.Board.Elements.Tins;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A group opens all tins that it touches.</summary>
internal sealed class LicoriseTinHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_LicoriseTin")
    {
        Lit = "2,2-6",
        Seen = "2,1 2,7 3,2-6",
        Hand = "2,3",
        Shows = cell => cell.Element is Tin,
    });
