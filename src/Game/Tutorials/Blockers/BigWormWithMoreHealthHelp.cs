using Marrowbloom.Board.Elements.BigWorms;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>Some big worms take more hits.</summary>
internal sealed class BigWormWithMoreHealthHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtBigWorm")
    {
        Window = HelpDiloguePopup.ScreenName,
        Seen = "3,3 6,0 6,6",
        Shows = cell => cell.Cover is BigWorm,
    });
