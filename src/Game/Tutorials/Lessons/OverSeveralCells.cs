namespace Marrowbloom.Game.Tutorials.Lessons;

/// <summary>What lies over several cells.</summary>
internal static class OverSeveralCells
{
    public static IReadOnlyList<HelpDetails> Rows { get; } =
    [
        // A pizza gives a slice for each group beside it.
        new("pizzahelp", 64,
        [
            new("txt_help_pizza") { Lit = "2-3,3 2,1", Hand = "3,3", Shows = "pizza" },
        ]),

        // A popsicle's ice cracks with each group beside it.
        new("popsticlehelp", 144,
        [
            new("txt_help_Popsticle_1") { Lit = "3,3-4 1,3", Hand = "3,4", Shows = "popsicle" },
            new("txt_help_Popsticle_2") { Lit = "1-2,2 1,3", Hand = "2,2", Shows = "popsicle", After = 0.8 },
        ]),

        // Groups and rockets break a bird's glass.
        new("birdhelp", 189,
        [
            new("helpCB3") { Lit = "3-5,3", Hand = "4,3", Seen = "3,4", Shows = "bird" },
            new("txt_lesson_make_rocket") { Lit = "4,3", Seen = "4,0-2 5,0 3,4", Shows = "bird", After = 1 },
            new("helpCB4") { Lit = "4,3", Seen = "3,4", Shows = "bird", After = 0.5 },
        ]),

        // A pie gives a quarter for each group beside it.
        new("Piehelp", 214,
        [
            new("txtTangyTart") { Lit = "2,3-4 3,3 5,1 5,3 5,5", Hand = "2,4", Shows = "pie" },
        ]),

        // A big worm takes several groups beside it.
        new("bigwormhelp", 234,
        [
            new("txt_help_BigWorm_1") { Lit = "2,3-4", Hand = "2,4", Seen = "1,5 5,1", Shows = "big-worm" },
        ]),

        // Large pizzas have more slices.
        new("largepizzahelp", 354,
        [
            new("txt_help_large_pizza")
            {
                Window = HelpDiloguePopup.ScreenName, Seen = "5,1-7", SeenWhere = "pizza", Shows = "pizza",
            },
        ]),

        // A candy dish wants the colour that it shows.
        new("candyDish", 494,
        [
            new("txtPopsiclePunches") { Lit = "1,3-4 2,3", Hand = "1,4", Shows = "candy-dish" },
        ]),

        // Each slice goes with a group in the colour of its jam.
        new("JamSliceHelp", 554,
        [
            new("txtJamSlice") { Lit = "4,3-4 3,0 3,6 5,3", Hand = "4,4", Shows = "jam-slices" },
        ]),

        // A honeycomb fills with the pieces of its colour, wherever they go.
        new("ShapedHChelp", 704,
        [
            new("txtShapedHoneycomb") { Lit = "2,2-4 4,2 6,2 7,0 7,5", Hand = "2,3", Shows = "honeycomb" },
        ]),

        // Any group opens a box locker; then it wants its own colour.
        new("LockerBox", 764,
        [
            new("txtBoxlockerHelp1") { Lit = "0-1,3-4 2,3 5,1 5,5", Shows = "box-locker" },
            new("txtBoxlockerHelp2")
            {
                Lit = "0-1,3-4 1,2 1,5 2,3 5,1 5,5", Shows = "box-locker", AfterFreeMove = true, After = 0.5,
            },
        ]),

        // Some big worms take more hits.
        new("bigwormwithmorehealthhelp", 854,
        [
            new("txtBigWorm") { Window = HelpDiloguePopup.ScreenName, Seen = "3,3 6,0 6,6", Shows = "big-worm" },
        ]),

        // A biscuit goes with a group of its colour beside it, and the dish turns.
        new("RotatingDishHelp", 914,
        [
            new("txtCakeSnackTray") { Lit = "1-2,4 3,3 6,3", Hand = "1,4", Shows = "rotating-dish" },
            new("txt_lesson_dish") { Lit = "2,3-4 3,3 6,3", Hand = "2,3", Shows = "rotating-dish", After = 1.1 },
        ]),

        // The cage comes first, and its bars grow back.
        new("BigCageWorm", 944,
        [
            new("txtCageWormHelp") { Lit = "4-5,1-2 4,3 7,2", Shows = "big-worm" },
        ]),

        // Only powers crack a big jawbreaker.
        new("bigjawbreakerhelp", 1034,
        [
            new("txt_lesson_big_jawbreaker")
            {
                Window = HelpDiloguePopup.ScreenName, Seen = "0,0 3,3 6,6", Shows = "big-jawbreaker",
            },
        ]),

        // A big bomb throws small ones at its last hit.
        new("BigBombHelp", 1064,
        [
            new("txtPumpkinPopper") { Lit = "2,3-4 1,0 1,6 3,3 5,0 5,5", Hand = "2,4", Shows = "big-bomb" },
        ]),
    ];
}
