/*
 * Reads a boss from the document and registers what he needs in the level. Read gathers health,
 * interval, colours and attacks into a BossPlan, from which Boss, BossCrew and the icon take their
 * values. Begin adds the crew that plays his turns.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Bosses;

/// <summary>The three bosses and their goal. Nothing hurts one yet, so a level that asks for it can't be won.</summary>
internal sealed class BossKind : ElementKind
{
    private const string Colours = "ColorToDisplayForBoss";
    private const string Attacks = "bossAttacksList";
    private const string AttackOdds = "bossAttacksListProb";

    public override IReadOnlyList<Form> Forms { get; } = [new("boss") { Seat = Seat.Mark }];

    public override GoalKind Goal { get; } = GoalKind.Counter(8, "boss", "icons/order-boss-1", "Boss");

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("crystal_ball_blast_big", new(0.9, Sprays.Flash(2.2f, Colour.Hex("#D05CE0")), Sprays.Dust("#F4EEFF"))),
        .. Sprays.InColours("boss_hit_splash_?", hue => new(0.8, Sprays.Flash(1.6f, hue), Sprays.Drops(8, hue, 3))),
        ("licorise-bird", new(0.9, Sprays.Paper(7, Colour.Hex("#4A2A44"), 3.2f))),
        ("licorise_Spread", new(0.9, Sprays.Dust("#F4EEFF"), Sprays.Drops(9, Colour.Hex("#4A2A44"), 3.6f))),
    ];

    public override Element Make(Origin origin) => new Boss(origin);

    public override object? Read(LevelReading reading)
    {
        var settings = reading.Settings;
        // With the third boss's setting present, 1 is handed over as the fallback for the odds;
        // otherwise there is none.
        var attacks = WeightedList.Read(settings, Attacks, AttackOdds, settings.Has("boss3HealthCount") ? 1 : null);
        var colours = ReadColours(settings);
        // Asked only after the lists are read, so a faulty colour group refuses the level even
        // when it doesn't ask for a boss.
        if (!reading.Asks(Goal))
            return null;
        // The lowest numbered boss with a health setting wins. If there is none, this is 0, and
        // the plan falls back to the first boss with a health of 1.
        var number = Enumerable.Range(1, 3).FirstOrDefault(boss => settings.Has($"boss{boss}HealthCount"));

        // for the later bosses the first of the odds is a number of cells
        var cells = attacks is null ? 1 : (int)attacks.Odds[0];
        // The mark's cell matters little, as the figure draws itself at its own seat above the
        // board.
        reading.Mark(Forms[0], new(0, 0));
        return new BossPlan(
            Math.Max(1, number), number == 0 ? 1 : Math.Max(1, settings.Whole($"boss{number}HealthCount")),
            settings.Whole("BossAttackInterval"), colours, attacks, cells);
    }

    public override void Begin(GamePlay level) => level.Crew<BossCrew>();

    /// <summary>
    /// The board itself offers nothing towards this goal.
    /// </summary>
    public override int Supply(LevelDocument level, GoalKind goal) => 0;

    public override string? IconIn(LevelDocument level) => $"icons/order-boss-{level.Plan<BossPlan>()!.BossNo}";

    /// <summary>
    /// Null when the level has no plan, unlike IconIn and ColoursInPlay, which need one.
    /// </summary>
    public override Foe? FoeIn(LevelDocument level) =>
        level.Plan<BossPlan>() is { } plan ? new(plan.BossNo, plan.Health) : null;

    public override IEnumerable<PieceColour> ColoursInPlay(LevelDocument level) =>
        level.Plan<BossPlan>()!.Colours.Where(colour => colour < PieceColour.Red);

    private static PieceColour[] ReadColours(LevelSettings settings)
    {
        // Without the group he shows no colours.
        if (!settings.Has(Colours))
            return [];
        var group = settings.Group(Colours);
        var colours = group.Colours("ColorNoForBoss");
        // Shares are counted against different colours: 2, 2 and 5 need two shares, not three.
        // They are only checked and not kept in the plan.
        return group.Wholes("ColorProbForBoss").Length >= colours.Distinct().Count() ? colours
            : throw new LevelRefusedException(
                "\"ColorProbForBoss\" has fewer shares than \"ColorNoForBoss\" has colours");
    }
}
