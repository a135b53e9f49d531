using Marrowbloom.Board.Elements.RocketBoxes;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A group tears the first layer off a rocket box.</summary>
internal sealed class RocketBoxHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtStarRocket") { Lit = "1-4,3 5,1-5", Hand = "2,3", Shows = cell => cell.Element is RocketBox });
