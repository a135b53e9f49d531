using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Framework;

namespace Marrowbloom.Game.Tutorials.Blockers;

/// <summary>A group below a teleporter's exit pulls the pieces above its entrance through.</summary>
internal sealed class TeleporterHelp(ITutorialStage stage) : Tutorial(
    stage,
    new TutorialStep("txtTeleportal")
    {
        Lit = "1-6,5",
        Seen = "1-4,3 0,5",
        Hand = "4,5",
        Shows = cell => cell.IsTeleportEntrance,
    });
