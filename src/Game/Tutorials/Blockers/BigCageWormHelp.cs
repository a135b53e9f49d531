using Marrowbloom.Board.Elements.BigWorms;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>The cage comes first, and its bars grow back.</summary>
internal sealed class BigCageWormHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtCageWormHelp")
    {
        Lit = "4-5,1-2",
        Seen = "4,3 7,2",
        Shows = cell => cell.Cover is BigWorm,
    });
