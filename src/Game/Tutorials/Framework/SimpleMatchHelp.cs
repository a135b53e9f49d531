using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Tutorials.Framework;

/// <summary>The first tap of the game: pieces of one colour that touch.</summary>
internal sealed class SimpleMatchHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_Level_1_1") { Lit = "3,2-3" })
{
    protected override double HintAfter => 0;
}
