using Marrowbloom.Board.Elements.ColourRockets;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>Two groups on the same cells burn down the fuses of the rockets beside them.</summary>
internal sealed class ColorRocketHelp(ITutorialStage stage) : Tutorial(
    stage, Between with { Text = "txtColorRocket1" }, Between with { Text = "txtColorRocket2", After = 1 })
{
    private static TutorialStep Between => new("")
    {
        Lit = "0-1,3 0,2 0,4",
        Hand = "1,3",
        Shows = cell => cell.Element is ColourRocket,
    };
}
