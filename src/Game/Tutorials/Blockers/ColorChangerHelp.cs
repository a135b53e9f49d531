using Marrowbloom.Board.Elements.ColourChangers;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A group of another colour leaves the changers alone; one of their next colour takes them.</summary>
internal sealed class ColorChangerHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtColorchanger_help1")
    {
        Lit = "4,2-4 3,3-4 5,1 5,6",
        Hand = "4,3",
        Shows = cell => cell.Element is ColourChanger,
    },
    new TutorialStep("txtColorchanger_help2")
    {
        Lit = "3-5,5 4,4 5,1 5,6",
        Shows = cell => cell.Element is ColourChanger,
        After = 1.1,
    });
