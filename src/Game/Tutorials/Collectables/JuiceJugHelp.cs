using Marrowbloom.Board.Elements.ColourSets;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>A jug wants each colour that it holds.</summary>
internal sealed class JuiceJugHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtMultiColor")
    {
        Lit = "1-3,4 3,0 3,8 5,2 5,6 7,4",
        Hand = "2,4",
        Shows = cell => cell.Element is JuiceJug,
    });
