using Marrowbloom.Game.Board;
using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Tutorials.Framework;

/// <summary>A power of the panel, once for free: first its button, then the cell where it strikes.</summary>
internal sealed class PowerLevelHelp(ITutorialStage stage, PanelPower power) : Tutorial(stage, StepsOf(power))
{
    private static TutorialStep[] StepsOf(PanelPower power) => power switch
    {
        PanelPower.Hammer =>
        [
            Button(power, "txt_help_HammerPpwer_1"),
            new("txt_help_HammerPpwer_2") { Lit = "0,4", Shows = cell => cell.Cover == CellCover.Coconut, After = 0.6 },
        ],
        PanelPower.HorizontalRocket =>
        [
            Button(power, "txt_help_HorizontalStripe_1"),
            new("txt_help_HorizontalStripe_2") { Lit = "2,4", After = 0.6 },
        ],
        _ =>
        [
            Button(power, "txt_help_VerticleStripe_1"),
            new("txt_help_VerticleStripe_2") { Lit = "4,3", After = 0.6 },
        ],
    };

    private static TutorialStep Button(PanelPower power, string text) =>
        new(text) { Button = power, Upright = new(100, 318), Wide = new(-480, 100) };
}
