using Marrowbloom.Board.Elements.Honeycombs;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A honeycomb fills with the pieces of its colour, wherever they go.</summary>
internal sealed class ShapedHCHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtShapedHoneycomb")
    {
        Lit = "2,2-4",
        Hand = "2,3",
        Seen = "4,2 6,2 7,0 7,5",
        Shows = cell => cell.Cover is Honeycomb,
    });
