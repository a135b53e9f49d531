using Marrowbloom.Board.Documents;
using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Tutorials.Framework;

/// <summary>Five pieces make a rocket.</summary>
internal sealed class StripeHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_Level_2_1") { Lit = "3-6,3 6,4", Hand = "4,3", Picture = "board/power-vrocket" },
    new TutorialStep("txt_help_Level_2_2")
    {
        Made = [PowerKind.VerticalRocket, PowerKind.HorizontalRocket],
        After = 1.3,
    },
    new TutorialStep("") { Window = StripeHelpPopup.ScreenName, After = 1 });
