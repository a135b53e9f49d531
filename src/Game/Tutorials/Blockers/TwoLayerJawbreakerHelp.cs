using Marrowbloom.Board.Elements.Jawbreakers;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A jawbreaker in a shell takes two powers.</summary>
internal sealed class TwoLayerJawbreakerHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txt2LayerJawbreaker")
    {
        Lit = "2,4 1-5,0 1-5,8 3-5,3-5",
        Hand = "2,4",
        Shows = cell => cell.Element is Jawbreaker,
    });
