using Marrowbloom.Board.Elements.Popsicles;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>A popsicle's ice cracks with each group beside it.</summary>
internal sealed class PopsticleHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_Popsticle_1")
    {
        Lit = "3,3-4",
        Hand = "3,4",
        Seen = "1,3",
        Shows = cell => cell.Cover is Popsicle,
    },
    new TutorialStep("txt_help_Popsticle_2")
    {
        Lit = "1-2,2",
        Hand = "2,2",
        Seen = "1,3",
        Shows = cell => cell.Cover is Popsicle,
        After = 0.8,
    });
