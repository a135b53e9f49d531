using Marrowbloom.Board.Elements.Worms;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A group beside a ring of worms; those that it misses fly on.</summary>
internal sealed class MovableWormHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_Level_1_1")
    {
        Lit = "2-5,1",
        Hand = "5,1",
        Seen = "2,3-4 3-4,2 3-4,5 5,3-4",
        Shows = cell => cell.Element is Worm,
    });
