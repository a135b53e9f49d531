using Marrowbloom.Board.Elements.Mines;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>Shows three chains of mines, and a group that hits the first.</summary>
internal sealed class HelpSurpriseBomb(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtSurpriseBombHelp1")
    {
        Lit = "2,3-4 3,0-7 6,0-2 6,5-7 7,2 7,5 8,0-2 8,5-7",
        Hand = "2,4",
        Shows = cell => cell.Element is Mine,
    });
