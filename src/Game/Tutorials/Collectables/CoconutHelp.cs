using Marrowbloom.Board.Elements.Nuts;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>Coconuts open when a group is cleared beside them.</summary>
internal sealed class CoconutHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_Coconut")
    {
        Lit = "2,3-5",
        Hand = "2,4",
        Seen = "3,3-5",
        Shows = cell => cell.Cover is Coconut,
    });
