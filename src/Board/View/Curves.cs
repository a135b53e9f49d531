namespace Marrowbloom.Board.View;

/// <summary>The curved flights of the board. Rules that wait for a landing take its time from here.</summary>
internal static class Curves
{
    /// <summary>A candy dish's colour, to the piece that takes it.</summary>
    public static readonly Curve SlerpCandyDish = new(1, (0, 0), (1.5f, 2)) { Turn = 0 };

    public static readonly Curve SlerpTest1 = new(1, (-2.6f, 2.6f), (-2.6f, 2.6f)) { Turn = 0 };
    public static readonly Curve SlerpTest2 = new(1, (-0.6f, 0.6f), (2, 2.5f));
    public static readonly Curve SlerpTest3 = new(0.5, (-2, 2), (-0.6f, 0.6f)) { Turn = 0 };
    public static readonly Curve SlerpTest4 = new(1.2, (-0.6f, -0.6f), (-2.5f, -2)) { Turn = -270 };
    public static readonly Curve SlerpTest5 = new(1, (-3, -3), (0, 0)) { WideBendX = -5 };
    public static readonly Curve SlerpTest6 = new(1.2, (-2, -2), (0, 0));
    public static readonly Curve SlerpTest61 = new(0.7, (-1, -1), (0, 0));
    public static readonly Curve SlerpTest62 = new(1, (-1.5f, 1.5f), (2, 3.5f));
    public static readonly Curve SlerpTest7 = new(0.9, (-2, 2), (-0.6f, 0.6f));

    /// <summary>A boss's ball, from the first cell that he strikes to another.</summary>
    public static readonly Curve SlerpTest8 =
        new(1, (-2, 2), (-2, 2)) { Turn = 0, Splashes = ["crystal_ball_blast_small"] };

    /// <summary>The same of the third boss, who throws licorice.</summary>
    public static readonly Curve SlerpTest8Licorice =
        SlerpTest8 with { Splashes = ["licorise-bird", "licorise_Spread"] };

    /// <summary>A piece, into the jar that takes its colour.</summary>
    public static readonly Curve SlerpTest9 =
        new(0.5, (-0.6f, 0), (0.3f, 0.8f)) { Mirrors = true, Growth = 0.4f, Shrinks = 0.6f };

    public static readonly Curve SlerpTest10 = SlerpTest5 with { Turn = -240 };
    public static readonly Curve SlerpTest11 = new(1.5, (3, 3), (0, 0)) { WideBendX = 5, Turn = -250 };
    public static readonly Curve SlerpTest12 =
        new(0.7, (0, 0), (0, 0)) { Turn = 0, Splashes = ["crystal_ball_blast_small"] };
    public static readonly Curve SlerpTest13 = new(1, (0, 0), (0.8f, 1.1f));

    /// <summary>An egg, out of its generator.</summary>
    public static readonly Curve SlerpTestEggGenCom = new(0.75, (0, 0), (1.5f, 2));

    /// <summary>The shot of a tin machine or a juicer.</summary>
    public static readonly Curve SlerpTestPinkWormCommon = new(1, (0, 0), (1.5f, 2)) { Turn = 0 };

    /// <summary>A bee's comb.</summary>
    public static readonly Curve SlerpTest_GP_Rainbow = new(0.7, (-2.1f, 2.1f), (-2.1f, 2.1f)) { Turn = 0 };

    /// <summary>The rocket of a rocket box, nose first.</summary>
    public static readonly Curve SlerpTest_RocketBox = new(1, (-2.3f, 2.3f), (-2.3f, 2.3f)) { Turn = -90 };

    /// <summary>A power that is flown onto a cell.</summary>
    public static readonly Curve SlerpTrophyTrail = new(1, (0, 0), (2, 2.5f));

    /// <summary>The same out of a video or a big bomb: all bow alike.</summary>
    public static readonly Curve SlerpTrophyTrailFixed = SlerpTrophyTrail with { BendY = (2.5f, 2.5f) };
}
