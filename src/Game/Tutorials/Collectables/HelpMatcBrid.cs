/*
 * Passes three steps to the base class, each matching cells covered by a Bird: the first lights
 * 3-5,3, the other two light only 4,3 and share one text.
 */
using Marrowbloom.Board.Elements.Birds;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Collectables;

/// <summary>Groups and rockets break a bird's glass.</summary>
internal sealed class HelpMatcBrid(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("helpCB3")
    {
        Lit = "3-5,3",
        Hand = "4,3",
        Seen = "3,4",
        Shows = cell => cell.Cover is Bird,
    },
    new TutorialStep("helpCB4")
    {
        Lit = "4,3",
        Seen = "4,0-2 5,0 3,4",
        Shows = cell => cell.Cover is Bird,
        After = 1,
    },
    new TutorialStep("helpCB4")
    {
        Lit = "4,3",
        Seen = "3,4",
        Shows = cell => cell.Cover is Bird,
        After = 0.5,
    })
{
    // Tells the base class not to hold the orientation during these steps.
    protected override bool LocksOrientation => false;
}
