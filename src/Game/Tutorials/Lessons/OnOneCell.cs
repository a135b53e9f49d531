namespace Marrowbloom.Game.Tutorials.Lessons;

/// <summary>What stands on one cell and waits.</summary>
internal static class OnOneCell
{
    public static IReadOnlyList<HelpDetails> Rows { get; } =
    [
        // An ingredient leaves the board at the foot of its column.
        new("ingredienthelp", 21,
        [
            new("txt_help_Ingredient_1") { Lit = "1-6,4", Hand = "4,4", Shows = "ingredient" },
            new("txt_help_Ingredient_2") { Lit = "6,4", After = 1.1 },
        ]),

        // A group opens all tins that it touches.
        new("licorisetinhelp", 44,
        [
            new("txt_help_LicoriseTin") { Lit = "2,2-6", Seen = "2,1 2,7 3,2-6", Hand = "2,3", Shows = "tin" },
        ]),

        // Two groups of its colour fill a honey jar from afar.
        new("honeycombhelp", 54,
        [
            new("txt_help_HoneyComb_1") { Lit = "0-3,3", Seen = "6,3", Hand = "2,3", Shows = "honey-jar" },
            new("txt_help_HoneyComb_2") { Lit = "0-2,3", Seen = "6,3", Hand = "1,3", Shows = "honey-jar", After = 1 },
        ]),

        // A toy wants a group of its own colour.
        new("wobbletoyhelp", 74,
        [
            new("txt_help_FruitBlock") { Lit = "1,2-6 2,3 2,5", Hand = "1,6", Shows = "toy" },
        ]),

        // Each basket beside a group throws a gumball.
        new("gumballhelp", 94,
        [
            new("txt_help_colored_gumball") { Lit = "1,3-5 2,4", Hand = "2,4", Shows = "basket" },
        ]),

        // A power jar frees its power.
        new("positiveobjectivehelp", 114,
        [
            new("txtHelpPowerJar")
            {
                Lit = "4,3-5 3,4 2,1 2,7 4,1 4,7 6,1 6,3 6,5 6,7", Hand = "4,5", Shows = "power-jar",
            },
        ]),

        // A coloured tin wants a group of its own colour.
        new("coloredtinhelp", 124,
        [
            new("txt_help_coloredTin") { Lit = "3-5,2-3", Hand = "5,2", Shows = "tin" },
        ]),

        // One group opens a locker, which falls; the next takes its cake, and a third opens another.
        new("cakehelp", 134,
        [
            new("txt_help_cake_1") { Lit = "3,1-3", Hand = "3,1", Shows = "cake-locker" },
            new("txt_help_cake_2") { Lit = "4,3-5", Hand = "4,4", After = 2 },
            new("txt_help_cake_3") { Lit = "5-7,3", Hand = "6,3", Shows = "cake-locker", After = 2 },
        ]),

        // Only powers crack jawbreakers.
        new("pwoerbreakobject", 174,
        [
            new("txt_help_jaybreaker")
            {
                Lit = "4,4 2,1 2,3 2,5 2,7 4,1 4,3 4,5 4,7 6,1 6,3 6,5 6,7", Hand = "4,4", Shows = "jawbreaker",
            },
        ]),

        // A jar of grapes takes three hits.
        new("GrapesInJar", 274,
        [
            new("txtBerryBottleHelp") { Lit = "0-1,3 2,0-6", Hand = "0,3", Shows = "grapes-jar" },
        ]),

        // A jug wants each colour that it holds.
        new("JuiceJughelp", 394,
        [
            new("txtMultiColor") { Lit = "1-3,4 3,0 3,8 5,2 5,6 7,4", Hand = "2,4", Shows = "jug" },
        ]),

        // A mold gives up a sweet for each group of its colour.
        new("moldhelp", 464,
        [
            new("txtGumball_help") { Lit = "3-5,4 3,2 3,6", Hand = "3,4", Shows = "mold" },
        ]),

        // A window tells of the coloured baskets, which are lit meanwhile.
        new("coloredgumballhelp", 614,
        [
            new("txt_lesson_basket")
            {
                Window = HelpDiloguePopup.ScreenName, Seen = "5-7,2-3 5-7,5-6", Shows = "basket",
            },
        ]),

        // A jawbreaker in a shell takes two powers.
        new("TwoLayerJawbreakerHelp", 644,
        [
            new("txt2LayerJawbreaker") { Lit = "2,4 1-5,0 1-5,8 3-5,3-5", Hand = "2,4", Shows = "double-jawbreaker" },
        ]),

        // A power cracks the ice around cherries.
        new("CheryChillHelp", 734,
        [
            new("txtCherryChill") { Lit = "2,3 3-4,0-6 7,1-4 7,6", Hand = "2,3", Shows = "cherry" },
        ]),

        // One group of its colour uncovers a tart, the next takes it.
        new("fruittarthelp", 794,
        [
            new("txtFruitTartHelp1")
            {
                Lit = "2,3-4 3,0-7 4-5,2 4-5,5 6,0-7 7-8,2 7-8,5", Hand = "2,4", Shows = "tart",
            },
            new("txtFruitTartHelp2")
            {
                Lit = "4,3-4 3,0-2 3,5-7 5,3-4 4-5,2 4-5,5 6,0-7 7-8,2 7-8,5", Hand = "4,4", Shows = "tart",
                After = 1,
            },
        ]),
    ];
}
