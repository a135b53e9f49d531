using Marrowbloom.Board.Elements.BigWorms;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A big worm takes several groups beside it.</summary>
internal sealed class BigWormHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_BigWorm_1")
    {
        Lit = "2,3-4",
        Hand = "2,4",
        Seen = "1,5 5,1",
        Shows = cell => cell.Cover is BigWorm,
    });
