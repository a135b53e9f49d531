using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>Jelly goes with the pieces that sit on it.</summary>
internal sealed class BubbleJellyHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_BubbleJelly")
    {
        Lit = "1-3,1-7 4-6,3-5",
        Hand = "1,4",
        VeilsOthers = true,
        Shows = cell => cell.Jelly > 0,
    });
