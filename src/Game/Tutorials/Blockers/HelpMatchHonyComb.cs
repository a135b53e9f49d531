using Marrowbloom.Board.Elements.HoneyJars;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>Two groups of its colour fill a honey jar from afar.</summary>
internal sealed class HelpMatchHonyComb(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_HoneyComb_1")
    {
        Lit = "0-3,3",
        Seen = "6,3",
        Hand = "2,3",
        Shows = cell => cell.Element is HoneyJar,
    },
    new TutorialStep("txt_help_HoneyComb_2")
    {
        Lit = "0-3,3",
        Seen = "6,3",
        Hand = "1,3",
        Shows = cell => cell.Element is HoneyJar,
        After = 1,
    });
