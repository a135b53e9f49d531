using Marrowbloom.Board.Elements.FruitTarts;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>One group of its colour uncovers a tart, the next takes it.</summary>
internal sealed class FruitTartHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtFruitTartHelp1")
    {
        Lit = "2,3-4",
        Seen = "3,0-7 4-5,2 4-5,5 6,0-7 7-8,2 7-8,5",
        Hand = "2,4",
        Shows = cell => cell.Element is FruitTart,
    },
    new TutorialStep("txtFruitTartHelp2")
    {
        Lit = "4,3-4",
        Seen = "3,0-2 3,5-7 5,3-4 4-5,2 4-5,5 6,0-7 7-8,2 7-8,5",
        Hand = "4,4",
        Shows = cell => cell.Element is FruitTart,
        After = 1,
    });
