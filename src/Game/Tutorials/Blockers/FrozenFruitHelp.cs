using Marrowbloom.Board.Elements.FrozenFruits;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A group beside the ice frees the fruit.</summary>
internal sealed class FrozenFruitHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_FrozenFruit")
    {
        Lit = "1,1-5",
        Seen = "2,1-5",
        Hand = "1,3",
        Shows = cell => cell.Element is FrozenFruit,
    });
