namespace Marrowbloom.Game.Tutorials.Lessons;

/// <summary>What acts by itself after a move.</summary>
internal static class EachMove
{
    public static IReadOnlyList<HelpDetails> Rows { get; } =
    [
        // A pair among worms, which are all lit.
        new("smallwarmhelp", 104,
        [
            new("txtSmallWorm1") { Lit = "4,3-4", Hand = "4,4", SeenWhere = "worm" },
        ]),

        // A pair on the jam.
        new("spreadjelluhelp", 154,
        [
            new("txt_help_SpreadJelly") { Lit = "3-4,3-4", Hand = "3,4", Shows = "jam" },
        ]),

        // A group of another colour leaves the changers alone; one of their next colour takes them.
        new("colorchangerhelp", 194,
        [
            new("txtColorchanger_help1") { Lit = "4,2-4 3,3-4 5,1 5,6", Hand = "4,3", Shows = "changer" },
            new("txtColorchanger_help2") { Lit = "3-5,5 4,4 5,1 5,6", Shows = "changer", After = 1.1 },
        ]),

        // One group opens a bird cage, the next frees its bird.
        new("cageopenclosehelp", 254,
        [
            new("txtOpenclose_help1") { Lit = "4,3-5 1,4 2,1 2,7 4,2 4,6 6,4", Hand = "4,4", Shows = "bird-cage" },
            new("txtOpenclose_help2") { Lit = "4,3-4 2,4 2,1 2,7 4,2 4,6 6,4", Shows = "bird-cage", After = 1.1 },
        ]),

        // A group beside a ring of worms; those that it misses fly on.
        new("movablewormhelp", 294,
        [
            new("txt_lesson_flying_worm")
            {
                Lit = "2-5,1", Hand = "5,1", Seen = "2,3-4 3-4,2 3-4,5 5,3-4", Shows = "worm",
            },
        ]),

        // A pair beside a licorice machine. Then the player is free, until a window tells of the first jam.
        new("licorisemachinehelp", 334,
        [
            new("txtLicoriceHelp1") { Lit = "4,2-4 6,2 6,6", Shows = "licorice-machine" },
            new("txtLicoriceHelp2")
            {
                Window = HelpDiloguePopup.ScreenName, SeenWhere = "jam/licorice-machine", Awaits = "jam",
            },
        ]) { Runner = (stage, lesson) => new LicorizeMachineHelp(stage, lesson) },

        // A pair on an egg, which hatches.
        new("wormegghelp", 374,
        [
            new("txtWorm_help") { Lit = "2-3,4 2,2 2,6 4,0 4,4 4,8 6,2 6,6", Hand = "3,4", Shows = "worm-egg" },
        ]),

        // A pair between open ovens.
        new("openclosehelp", 414,
        [
            new("txtOpenCloseOven") { Lit = "4,3-4 3,1-7 5,1-7 6-7,1 6-7,7", Shows = "oven" },
        ]),

        // Two pairs on an egg generator: each lays an egg, and the second throws both.
        new("EggGeneratorhelp", 974,
        [
            new("txt_lesson_egg") { Lit = "1-6,4", Hand = "2,4", Shows = "egg-generator" },
            new("txtWormEggGenerator") { Lit = "1-6,4", Hand = "2,4", Shows = "egg-generator", After = 1 },
        ]),
    ];
}
