using Marrowbloom.Board.Elements.Baskets;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>A window tells of the coloured baskets, which are lit meanwhile.</summary>
internal sealed class ColoredGumBallHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_colored_gumball")
    {
        Window = HelpDiloguePopup.ScreenName,
        Seen = "5-7,2-3 5-7,5-6",
        Shows = cell => cell.Element is Basket,
    });
