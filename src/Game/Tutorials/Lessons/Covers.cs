namespace Marrowbloom.Game.Tutorials.Lessons;

/// <summary>What closes a cell.</summary>
internal static class Covers
{
    public static IReadOnlyList<HelpDetails> Rows { get; } =
    [
        // Coconuts open when a group is cleared beside them.
        new("coconuthelp", 9,
        [
            new("txt_help_Coconut") { Lit = "2,3-5", Hand = "2,4", Seen = "3,3-5", Shows = "coconut" },
        ]),

        // A cage opens with the group of the piece inside.
        new("wirecandyhelp", 13,
        [
            new("txt_help_wirerblock") { Lit = "1-2,4", Shows = "cage" },
        ]),

        // A block loses a layer with each group beside it.
        new("sixlayerhelp", 26,
        [
            new("txtThreeLayer1") { Lit = "2-4,3 2-3,1 2-4,4 2-3,7 5,2 5,6", Hand = "3,3", Shows = "block" },
            new("txtThreeLayer2") { Lit = "3-4,5 2-3,1 3-4,4 2-3,7 5,2 5,6", Shows = "block", After = 1.1 },
        ]),

        // A group beside the ice frees the fruit.
        new("frozenfruithelp", 34,
        [
            new("txt_help_FrozenFruit") { Lit = "1,1-5", Seen = "2,1-5", Hand = "1,3", Shows = "frozen-fruit" },
        ]),
    ];
}
