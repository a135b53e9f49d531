using Marrowbloom.Board.Elements.Doors;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A pair between open ovens.</summary>
internal sealed class OpenCloseHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtOpenCloseOven")
    {
        Lit = "4,3-4 3,1-7 5,1-7 6-7,1 6-7,7",
        Shows = cell => cell.Element is Oven,
    });
