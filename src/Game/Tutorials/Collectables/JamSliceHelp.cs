using Marrowbloom.Board.Elements.JamSlices;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>Each slice goes with a group in the colour of its jam.</summary>
internal sealed class JamSliceHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtJamSlice")
    {
        Lit = "4,3-4",
        Hand = "4,4",
        Seen = "3,0 3,6 5,3",
        Shows = cell => cell.Cover is JamSlice,
    });
