using Marrowbloom.Board.Elements.Pizzas;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>A pie gives a quarter for each group beside it.</summary>
internal sealed class Piehelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtTangyTart")
    {
        Lit = "2,3-4",
        Hand = "2,4",
        Seen = "3,3 5,1 5,3 5,5",
        Shows = cell => cell.Cover is Pie,
    });
