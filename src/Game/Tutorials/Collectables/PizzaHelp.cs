using Marrowbloom.Board.Elements.Pizzas;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>A pizza gives a slice for each group beside it.</summary>
internal sealed class PizzaHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_pizza")
    {
        Lit = "2-3,3",
        Hand = "3,3",
        Seen = "2,1",
        Shows = cell => cell.Cover is Pizza,
    });
