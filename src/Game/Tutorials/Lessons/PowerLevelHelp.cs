using Marrowbloom.Board;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tutorials.Lessons;

/// <summary>The powers of the panel, each once for free: first its button, then the cell where it strikes.</summary>
internal static class PowerLevelHelp
{
    public static IReadOnlyList<HelpDetails> Rows { get; } =
    [
        new("hammer_powerhelp", 11,
        [
            Button(PanelPower.Hammer, "txt_help_HammerPpwer_1"),
            Strike("txt_help_HammerPpwer_2", "0,4") with { Shows = "coconut" },
        ]),

        new("vertical_stripehelp", 15,
        [
            Button(PanelPower.VerticalRocket, "txt_help_VerticleStripe_1"),
            Strike("txt_help_VerticleStripe_2", "4,3"),
        ]),

        new("horizontal_stripehelp", 19,
        [
            Button(PanelPower.HorizontalRocket, "txt_help_HorizontalStripe_1"),
            Strike("txt_help_HorizontalStripe_2", "2,4"),
        ]),
    ];

    // it has no button: Marlo holds it out, and the lesson arms it
    private static HelpDetails Swap { get; } = new("swap_powerhelp", 0,
    [
        new("txt_help_swappower_2") { Reveals = true, Picture = PowerPictures.Of((int)PanelPower.Swap) },
        Strike("txt_help_swappower_3", "3,4") with
        {
            Arms = powers => powers.TriggerSwapPowerForHelp(),
            EndsWhen = level => level.PanelPowers.HasFirstPick,
        },
        Strike("txt_help_swappower_4", "3,5") with { Seen = "3,4", After = 0.1 },
        new("txt_help_swappower_5") { Reveals = true, Seen = "3,4-5", After = 0.5 },
    ]);

    /// <summary>Teaches the swap on any level that has the cells for it. No level of the map does.</summary>
    public static void TeachSwap(ITutorialStage stage)
    {
        var tutorial = Swap.Make(stage);
        if (!tutorial.Fits())
            return;
        var grid = stage.Level.Grid;
        stage.Level.PanelPowers.MakeSwapWorthwhile(grid[3, 4], grid[3, 5]);
        stage.Level.Object.Add(tutorial);
    }

    private static TutorialStep Button(PanelPower power, string text) =>
        new(text) { Button = power, Wide = new(-360, 150), HandAfter = 0.1, InputAfter = 0.3 };

    private static TutorialStep Strike(string text, string cell) =>
        new(text) { Lit = cell, After = 0.6, HandAfter = 0.25, InputAfter = 0.3 };
}
