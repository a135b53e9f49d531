using Marrowbloom.Board.Elements.Pizzas;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>Large pizzas have more slices.</summary>
internal sealed class LargePizzaHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_large_pizza")
    {
        Window = HelpDiloguePopup.ScreenName,
        Seen = "5,1-7",
        SeenWhere = cell => cell.Cover is Pizza,
        Shows = cell => cell.Cover is Pizza,
    });
