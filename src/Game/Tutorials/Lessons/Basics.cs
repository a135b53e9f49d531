using Marrowbloom.Board.Documents;

namespace Marrowbloom.Game.Tutorials.Lessons;

/// <summary>Groups, the powers that large ones leave, and jelly.</summary>
internal static class Basics
{
    public static IReadOnlyList<HelpDetails> Rows { get; } =
    [
        // The first tap of the game: pieces of one colour that touch.
        new("simplematchhelp", 1,
        [
            new("txt_help_Level_1_1") { Lit = "3,2-3" },
        ]) { HintAfter = 0 },

        // Five pieces make a rocket.
        new("stripehelp", 2,
        [
            new("txt_help_Level_2_1") { Lit = "3-6,3 6,4", Hand = "4,3", Picture = "board/power-vrocket" },
            new("txt_help_Level_2_2") { Made = [PowerKind.VerticalRocket, PowerKind.HorizontalRocket], After = 1.3 },
            new("") { Window = StripeHelpPopup.ScreenName, After = 1 },
        ]),

        // Seven pieces make a bomb.
        new("bombhelp", 3,
        [
            new("txt_help_Level_3_1") { Lit = "4,1-4 5,2-4", Hand = "4,3", Picture = "board/power-bomb" },
            new("txt_help_Level_3_2") { Made = [PowerKind.Bomb], After = 1 },
        ]),

        // Nine pieces make a rainbow piece.
        new("rainbowhelp", 4,
        [
            new("txt_help_Level_4_1") { Lit = "3,3 4,2-4 5,1-5", Hand = "4,3", Picture = "board/power-rainbow" },
            new("txt_help_Level_4_2") { Made = [PowerKind.Rainbow], After = 1.1 },
        ]) { HintAfter = 7.5 }, // the rainbow takes its time

        // Jelly goes with the pieces that sit on it.
        new("bubblejellyhelp", 6,
        [
            new("txt_help_BubbleJelly") { Lit = "1-3,1-7 4-6,3-5", Hand = "1,4", Shows = "jelly" },
        ]),

        // Two powers that touch go off as one.
        new("rainbow_bombhelp", 7,
        [
            new("txt_help_PowerCombination") { Lit = "3,3-4", Hand = "3,4" },
        ]),
    ];
}
