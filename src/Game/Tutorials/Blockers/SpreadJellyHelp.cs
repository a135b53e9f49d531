using Marrowbloom.Board.Elements.Jams;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A pair on the jam.</summary>
internal sealed class SpreadJellyHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt_help_SpreadJelly")
    {
        Lit = "3-4,3-4",
        Hand = "3,4",
        Shows = cell => cell.Element is Jam,
    });
