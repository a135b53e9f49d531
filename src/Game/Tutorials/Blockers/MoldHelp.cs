using Marrowbloom.Board.Elements.ColourSets;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A mold gives up a sweet for each group of its colour.</summary>
internal sealed class MoldHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtGumball_help")
    {
        Lit = "3-5,4 3,2 3,6",
        Hand = "3,4",
        Shows = cell => cell.Element is Mold,
    });
