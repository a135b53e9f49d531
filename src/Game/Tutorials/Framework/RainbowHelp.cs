using Marrowbloom.Board.Documents;
using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Tutorials.Framework;

/// <summary>Nine pieces make a rainbow piece.</summary>
internal sealed class RainbowHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_Level_4_1") { Lit = "3,3 4,2-4 5,1-5", Hand = "4,3", Picture = "board/power-rainbow" },
    new TutorialStep("txt_help_Level_4_2") { Made = [PowerKind.Rainbow], After = 1.1 })
{
    // the rainbow takes its time
    protected override double HintAfter => 7.5;
}
