using Marrowbloom.Board.Elements.CakeLockers;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>One group opens a locker, which falls; the next takes its cake, and a third opens another.</summary>
internal sealed class CakeHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_cake_1")
    {
        Lit = "3,1-3",
        Hand = "3,1",
        Shows = cell => cell.Element is CakeLocker,
    },
    new TutorialStep("txt_help_cake_2")
    {
        Lit = "4,3-5",
        Hand = "4,4",
        After = 2,
    },
    new TutorialStep("txt_help_cake_3")
    {
        Lit = "5-7,3",
        Hand = "6,3",
        Shows = cell => cell.Element is CakeLocker,
        After = 2,
    });
