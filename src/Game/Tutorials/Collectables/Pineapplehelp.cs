using Marrowbloom.Board.Elements.Pineapples;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>The group below a pineapple lets it drop onto a slicer.</summary>
internal sealed class Pineapplehelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtBoxPack")
    {
        Lit = "5-7,4 2,1 2,7 3,2 3,6 4,3 4,5 7,1 7,7 8,2-6",
        Hand = "7,4",
        Shows = cell => cell.Element is Pineapple,
    });
