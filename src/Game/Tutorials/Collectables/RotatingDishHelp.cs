using Marrowbloom.Board.Elements.Dishes;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>A biscuit goes with a group of its colour beside it, and the dish turns.</summary>
internal sealed class RotatingDishHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtCakeSnackTray")
    {
        Lit = "1-2,4",
        Hand = "1,4",
        Seen = "3,3 6,3",
        Shows = cell => cell.Cover is RotatingDish,
    },
    new TutorialStep("")
    {
        Lit = "2,3-4",
        Hand = "2,3",
        Seen = "3,3 6,3",
        Shows = cell => cell.Cover is RotatingDish,
        After = 1.1,
    });
