using Marrowbloom.Board.Elements.Jawbreakers;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>Only powers crack a big jawbreaker.</summary>
internal sealed class BigJawBreakerHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_jaybreaker")
    {
        Window = HelpDiloguePopup.ScreenName,
        Seen = "0,0 3,3 6,6",
        Shows = cell => cell.Cover is BigJawbreaker,
    });
