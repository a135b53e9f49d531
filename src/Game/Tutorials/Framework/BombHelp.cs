using Marrowbloom.Board.Documents;
using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Tutorials.Framework;

/// <summary>Seven pieces make a bomb.</summary>
internal sealed class BombHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_Level_3_1") { Lit = "4,1-4 5,2-4", Hand = "4,3", Picture = "board/power-bomb" },
    new TutorialStep("txt_help_Level_3_2") { Made = [PowerKind.Bomb], After = 1 });
