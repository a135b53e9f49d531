using Marrowbloom.Board.Elements.Ingredients;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>An ingredient leaves the board at the foot of its column.</summary>
internal sealed class IngredientHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_Ingredient_1")
    {
        Lit = "1-6,4",
        Hand = "4,4",
        Seen = "0,1 0,7",
        Shows = cell => cell.Piece?.Element is Ingredient,
    },
    new TutorialStep("txt_help_Ingredient_2") { Lit = "6,4", Seen = "5,4", After = 1.1 });
