using Marrowbloom.Board.Elements.Cages;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A cage opens with the group of the piece inside.</summary>
internal sealed class WireCandyHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_wirerblock")
    {
        Lit = "1-2,4",
        Shows = cell => cell.Cover is Cage,
    });
