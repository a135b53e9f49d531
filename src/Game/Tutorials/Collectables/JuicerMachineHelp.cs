using Marrowbloom.Board.Elements.Ingredients;
using Marrowbloom.Board.Elements.Juicers;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>One group fills a juicer, the next makes it pour.</summary>
internal sealed class JuicerMachineHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtJuicerMachineHelp1") { Lit = "3-5,4 5,0 5,8", Shows = cell => cell.Element is Juicer },
    new TutorialStep("txtJuicerMachineHelp2")
    {
        Lit = "4,4-5 5,0 5,4 5,8",
        Hand = "4,5",
        SeenWhere = cell => cell.Element is EmptyGlass,
        Shows = cell => cell.Element is Juicer,
        After = 1,
    });
