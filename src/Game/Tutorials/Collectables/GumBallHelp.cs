using Marrowbloom.Board.Elements.Baskets;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>Each basket beside a group throws a gumball.</summary>
internal sealed class GumBallHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_colored_gumball")
    {
        Lit = "1,3-5 2,4",
        Hand = "2,4",
        Shows = cell => cell.Element is Basket,
    });
