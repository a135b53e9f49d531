namespace Marrowbloom.Game.Tutorials.Lessons;

/// <summary>What makes or throws things.</summary>
internal static class Machines
{
    public static IReadOnlyList<HelpDetails> Rows { get; } =
    [
        // A group below a teleporter's exit pulls the pieces above its entrance through.
        new("teleporterhelp", 84,
        [
            new("txtTeleportal") { Lit = "1-6,5", Seen = "1-4,3 0,5", Hand = "4,5", Shows = "teleporter" },
        ]),

        // Two groups on the same cells burn down the fuses of the rockets beside them.
        new("ColorRocketHelp", 314,
        [
            new("txtColorRocket1") { Lit = "0-1,3 0,2 0,4", Hand = "1,3", Shows = "colour-rocket" },
            new("txtColorRocket2") { Lit = "0-1,3 0,2 0,4", Hand = "1,3", Shows = "colour-rocket", After = 1 },
        ]),

        // A group tears the first layer off a rocket box.
        new("RocketBoxHelp", 434,
        [
            new("txtStarRocket") { Lit = "1-4,3 5,1-5", Hand = "2,3", Shows = "rocket-box" },
        ]),

        // A group on each side of a tin machine: the first makes it angry, the second makes it shoot.
        new("tingeneratorhelp", 524,
        [
            new("txtFruitTin_help") { Lit = "2-3,3 3-8,4", Hand = "3,3", Shows = "tin-machine" },
            new("txt_lesson_tins") { Lit = "2-3,5 3-8,4", Shows = "tin-machine", After = 1.1 },
        ]),

        // A group wakes a bee; then the jars that it has left are shown.
        new("honeybeehelp", 584,
        [
            new("txtBigHit_help") { Lit = "2-4,4 4,1 4,7 7,4", Shows = "bee", InputAfter = 0.7 },
            new("txt_lesson_honey") { Reveals = true, SeenWhere = "honey-jar", After = 3.5, InputAfter = 1 },
        ]),

        // A window beside the lit machines tells where the jelly comes from.
        new("bubblemachinehelp", 674,
        [
            new("txtBubbleMachine")
            {
                Window = HelpDiloguePopup.ScreenName, Seen = "1-6,4 3-4,3", Shows = "bubble-machine",
            },
        ]),

        // Shows three chains of mines, and a group that hits the first.
        new("surprisebombhelp", 824,
        [
            new("txtSurpriseBombHelp1")
            {
                Lit = "2,3-4 3,0-7 6,0-2 6,5-7 7,2 7,5 8,0-2 8,5-7", Hand = "2,4", Shows = "mine",
            },
        ]),

        // The group below a pineapple lets it drop onto a slicer.
        new("Pineapplehelp", 884,
        [
            new("txtBoxPack")
            {
                Lit = "5-7,4 2,1 2,7 3,2 3,6 4,3 4,5 7,1 7,7 8,2-6", Hand = "7,4", Shows = "pineapple",
            },
        ]),

        // One group fills a juicer, the next makes it pour.
        new("juicermachinehelp", 1004,
        [
            new("txtJuicerMachineHelp1") { Lit = "3-5,4 5,0 5,8", Shows = "juicer" },
            new("txtJuicerMachineHelp2")
            {
                Lit = "4,4-5 5,0 5,4 5,8", Hand = "4,5", Shows = "juicer", After = 1,
            },
        ]),
    ];
}
