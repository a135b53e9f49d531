using Marrowbloom.Board.Elements.GrapesJars;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>A jar of grapes takes three hits.</summary>
internal sealed class GrapesInJarHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtBerryBottleHelp")
    {
        Lit = "0-1,3 2,0-6",
        Hand = "0,3",
        Shows = cell => cell.Element is GrapesJar,
    });
