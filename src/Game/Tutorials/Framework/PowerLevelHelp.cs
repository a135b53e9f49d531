using Marrowbloom.Board;
using Marrowbloom.Board.Elements.Nuts;
using Marrowbloom.Board.Model;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tutorials.Framework;

/// <summary>A power of the panel, once for free: first its button, then the cell where it strikes.</summary>
internal sealed class PowerLevelHelp(ITutorialStage stage, PanelPower power) : Tutorial(stage, StepsOf(power))
{
    /// <summary>Teaches the swap on any level that has the cells for it. No level of the map does.</summary>
    public static void TeachSwap(ITutorialStage stage)
    {
        var lesson = new PowerLevelHelp(stage, PanelPower.Swap);
        if (!lesson.Fits())
            return;

        MakeSwapWorthwhile(stage.Level);
        stage.Level.Object.Add(lesson);
    }

    // two of one colour would swap unseen: the first takes a colour that it will find beside the second
    private static void MakeSwapWorthwhile(GamePlay level)
    {
        var (first, second) = (level.Grid[3, 4], level.Grid[3, 5]);
        if (first.Piece is not { IsPlain: true } piece || piece.Colour != second.Piece?.Colour)
            return;

        var beside = BlockManager.SpreadOrder.Select(side => second[side]?.Piece)
            .FirstOrDefault(other => other is { IsPlain: true } && other.Colour != piece.Colour);
        if (beside is not null)
            level.Changes.ChangeCandyColor(first, beside.Colour);
    }

    private static TutorialStep[] StepsOf(PanelPower power) => power switch
    {
        PanelPower.Hammer =>
        [
            Button(power, "txt_help_HammerPpwer_1"),
            Strike("txt_help_HammerPpwer_2", "0,4") with { Shows = cell => cell.Cover is Coconut },
        ],
        // it has no button: Marlo holds it out, and the lesson arms it
        PanelPower.Swap =>
        [
            new("txt_help_swappower_2") { Reveals = _ => false, Picture = PowerPictures.Of((int)power) },
            Strike("txt_help_swappower_3", "3,4") with
            {
                Arms = powers => powers.TriggerSwapPowerForHelp(),
                EndsWhen = level => level.PanelPowers.HasFirstPick,
            },
            Strike("txt_help_swappower_4", "3,5") with { Seen = "3,4", After = 0.1 },
            new("txt_help_swappower_5") { Reveals = cell => cell is { Row: 3, Column: 4 or 5 }, After = 0.5 },
        ],
        PanelPower.HorizontalRocket =>
        [
            Button(power, "txt_help_HorizontalStripe_1"),
            Strike("txt_help_HorizontalStripe_2", "2,4"),
        ],
        _ =>
        [
            Button(power, "txt_help_VerticleStripe_1"),
            Strike("txt_help_VerticleStripe_2", "4,3"),
        ],
    };

    private static TutorialStep Button(PanelPower power, string text) =>
        new(text) { Button = power, Upright = new(100, 310), Wide = new(-360, 150), HandAfter = 0.1, InputAfter = 0.3 };

    private static TutorialStep Strike(string text, string cell) =>
        new(text) { Lit = cell, After = 0.6, HandAfter = 0.25, InputAfter = 0.3 };
}
