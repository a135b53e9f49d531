using Marrowbloom.Board.Elements.Dishes;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>A candy dish wants the colour that it shows.</summary>
internal sealed class CandyDishHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtPopsiclePunches")
    {
        Lit = "1,3-4",
        Hand = "1,4",
        Seen = "2,3",
        Shows = cell => cell.Cover is CandyDish,
    });
