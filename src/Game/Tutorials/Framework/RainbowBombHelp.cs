using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Tutorials.Framework;

/// <summary>Two powers that touch go off as one.</summary>
internal sealed class RainbowBombHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_PowerCombination") { Lit = "3,3-4", Hand = "3,4" });
