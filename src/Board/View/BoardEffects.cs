using Marrowbloom.Board.Elements;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;
using static Marrowbloom.Board.View.Sprays;

namespace Marrowbloom.Board.View;

/// <summary>The effects of the board by name, with those that the elements bring. Distances are cells.</summary>
public static class BoardEffects
{
    // on the pale panels of the display
    private static readonly Colour Faint = Honey.WithAlpha(0.35f);
    private static readonly Colour Jelly = Colour.Hex("#FF74B4");
    private static readonly Colour Berry = Colour.Hex("#D05CE0");

    private static readonly Colour[] Party = PieceLooks.Hues[1..7];

    public static readonly IReadOnlyDictionary<string, EffectKind> Kinds = new Dictionary<string, EffectKind>
    {
        ["Candy_Shine"] = new(0.6, Sparks(8, Honey, speed: 1.6f)),
        ["power_generate"] = new(0.9, Flash(2.6f, Honey), Ring(2.2f, Honey), Sparks(12, Honey, speed: 3.4f)),
        ["rocket-blast"] = new(0.7, Flash(2.2f, Honey), Puffs(5, 1.4f, Colour.White.WithAlpha(0.8f))),
        ["rocket-blast-V"] = Launch(90),
        ["rocket-blast-H"] = Launch(0),
        ["bomb_blast"] = new(
            1.1, Flash(4.6f, Fire), Ring(4.2f, Honey), Puffs(9, 3.2f, Colour.Hex("#FFD9B0")), Crumbs(14, Berry, 6.5f),
            Sparks(10, Honey, 6)),
        ["bomb_blast-big"] = new(
            1.4, Flash(11, Fire), Ring(10.5f, Colour.White), Ring(7.5f, Fire) with { Delay = 0.08f },
            Puffs(18, 7, Colour.Hex("#FFD9B0")),
            Crumbs(26, Berry, 12), Sparks(22, Honey, 12)),
        ["combo_rockets"] = new(0.8, Inward(12, Honey, 2.4f, 0.35f), Flash(2.6f, Honey) with { Delay = 0.3f }),
        ["combo_roc+bomb"] = new(
            1.6, Inward(22, Fire, 3.2f, 0.8f), Flash(8, Fire) with { Delay = 1.1f },
            Ring(7, Colour.White) with { Delay = 1.12f }),
        ["combo_bomb+bomb"] = new(1.3, Inward(26, Berry, 3.6f, 0.8f), Flash(3, Berry) with { Delay = 0.6f }),
        ["rainbow_single"] = new(1.9, [Flash(3.4f, Colour.White), .. Party.Select((hue, i) => Swirl(hue, i))]),
        ["rainbow_end-1"] = Bloom(0),
        ["rainbow_end-2"] = Bloom(1),
        ["rainbow_end-3"] = Bloom(2),
        ["rainbow_end-4"] = Bloom(3),
        ["rainbow_end-5"] = Bloom(4),
        ["rainbow_end-6"] = Bloom(5),
        ["rainbow_strike"] = new(0.8, Flash(1.7f, Colour.White), Sparks(7, Honey, 2.4f)),
        ["rainbow+rainbow"] = new(1.3, [.. Party.Select(hue => Inward(9, hue, 5, 0.9f))]),
        ["rainbow_blast"] = new(
            2.2, [Flash(13, Colour.White),
            .. Party.Select((hue, i) => Ring(12, hue.WithAlpha(0.55f)) with { Delay = i * 0.1f, Life = (0.8f, 0.8f) }),
            .. Party.Select(hue => Sparks(7, hue, 9))]),
        ["rainbow_burst"] = new(
            1.3, [Flash(9, Honey), Ring(13, Colour.White), Ring(9, Honey) with { Delay = 0.07f },
            .. Party.Select(hue => Drops(8, hue, 12) with { Size = (0.25f, 0.55f), Area = new(3, 3) })]),
        ["bubble-jelly"] = new(0.9, Flash(1.5f, Jelly.WithAlpha(0.5f)), Drops(8, Colour.Hex("#FF8CC2"), 2.6f),
            Ring(1.7f, Jelly.WithAlpha(0.8f))),
        ["5_layer_stick_sticks"] = new(0.8, Crumbs(7, Colour.Hex("#B4BEE0"), 3), Sparks(6, Colour.White, 2.4f)),
        ["crystal_ball_blast_small"] = new(0.7, Flash(1.8f, Berry), Sparks(7, Colour.White, 2.6f)),
        ["sparkel"] = new(0.5, Sparks(6, Colour.White, 2)),
        ["hammer"] = new(0.9, Flash(2.4f, Honey), Ring(2.3f, Colour.White),
            Puffs(5, 1.8f, Colour.White.WithAlpha(0.8f)), Sparks(8, Honey, 4)),
        ["WrongBadge"] = new(0.3, Still("effects/cross", 0.62f)),
        ["bomb_boost"] = new(1, Inward(14, Honey, 3, 0.3f), Flash(3.4f, Honey) with { Delay = 0.2f },
            Ring(2.8f, Honey) with { Delay = 0.2f }),
        ["swap_select_particles"] = new(0.7, Ring(2, Honey), Sparks(8, Honey, 2.6f)),
        ["trail_target_splash"] = new(0.6, Flash(1.2f, Faint), Sparks(6, Honey, 2)),
        ["objective_complete"] = new(0.9, Flash(1.8f, Faint), Ring(2, Honey), Sparks(12, Honey, 3.2f)),
        ["bonus_moves"] = new(
            2.5, Sparks(30, Honey, 6) with { Over = 1.7f }, Ring(3.2f, Honey) with { Count = 4, Over = 1.7f }),
        ["score_star"] = new(0.9, Flash(1.4f, Faint), Sparks(10, Honey, 2.6f)),
        ["glass_hit_1"] = Slosh("#FFA01E"),
        ["glass_hit_2"] = Slosh("#F0384E"),
        ["glass_hit_3"] = Slosh("#E065C8"),
        ["glass_hit_4"] = Slosh("#7FCB3A"),
        ["glass_hit_5"] = Slosh("#FFCE2E"),
        ["firework-1"] = Firework(0),
        ["firework-2"] = Firework(1),
        ["firework-3"] = Firework(2),
        ["firework-4"] = Firework(3),
        ["firework-5"] = Firework(4),
        ["firework-6"] = Firework(5),
        ["confetti"] = new(4.5, [.. Party.Select(Paper)]),
    }.Concat(
        InColours("harvest-?", Harvest).Concat(InColours("harvest_great-?", GreatHarvest))
            .Concat(Catalogue.Kinds.SelectMany(kind => kind.Effects))
            .Select(own => KeyValuePair.Create(own.Name, own.Effect))).ToDictionary();

    // a rocket of the panel, with jets to both sides
    private static EffectKind Launch(float angle) => new(
        0.8, Flash(2.6f, Ice), Ring(2.4f, Ice), Sparks(6, Ice, 8) with { Angle = (angle - 12, angle + 12) },
        Sparks(6, Ice, 8) with { Angle = (angle + 168, angle + 192) });

    // sparks that begin all around and rush to the middle
    private static Spray Inward(int count, Colour hue, float from, float seconds) => new()
    {
        Pictures = ["effects/spark"],
        Count = count,
        Over = seconds * 0.6f,
        Life = (seconds * 0.4f, seconds * 0.4f),
        Speed = (0.1f, 0.4f),
        Area = new(from, from),
        Size = (0.3f, 0.6f),
        Growth = 0.2f,
        Spin = (200, 500),
        Colour = hue,
        IsLight = true,
    };

    private static Spray Swirl(Colour hue, int place) => new()
    {
        Pictures = ["effects/spark"],
        Count = 10,
        Over = 1.5f,
        Life = (0.4f, 0.7f),
        Speed = (0.8f, 2.2f),
        Angle = (place * 60, place * 60 + 60),
        Size = (0.25f, 0.5f),
        Growth = 0.3f,
        Spin = (200, 400),
        Colour = hue,
        IsLight = true,
    };

    private static EffectKind Bloom(int hue) => new(
        1.2, Flash(5, Party[hue]), Ring(5, Party[hue]), Ring(3.4f, Colour.White) with { Delay = 0.06f },
        Sparks(18, Party[hue], 7),
        Petals(10, Party[hue]));

    private static EffectKind Harvest(Colour hue) => new(
        1.1, Flash(5, hue), Ring(6, hue), Ring(4, Colour.White) with { Delay = 0.05f }, Drops(16, hue, 8));

    private static EffectKind GreatHarvest(Colour hue) => new(
        1.3, Flash(8, hue), Ring(9, hue), Ring(6, Colour.White) with { Delay = 0.06f },
        Drops(34, hue, 13) with { Size = (0.2f, 0.5f), Area = new(1, 1) }, Sparks(14, Honey, 10));

    private static Spray Petals(int count, Colour hue) =>
        Crumbs(count, hue, 5) with { Pictures = ["effects/petal"], Size = (0.25f, 0.4f) };

    // juice that jumps out of its glass
    private static EffectKind Slosh(string juice) => new(
        1.2,
        Drops(18, Colour.Hex(juice), 8) with { Angle = (50, 130), Size = (0.2f, 0.5f), Life = (0.6f, 1) },
        Sparks(6, Honey, 4));

    // a ball of sparks in one hue that drops slowly, around a smaller one in the next
    private static EffectKind Firework(int hue) => new(
        1.8, Flash(7, Party[hue]), Ball(26, Party[hue], 7.5f), Ball(14, Party[(hue + 1) % Party.Length], 4),
        Ball(10, Colour.White, 7));

    private static Spray Ball(int count, Colour hue, float speed) => new()
    {
        Pictures = ["effects/spark"],
        Count = count,
        Life = (0.8f, 1.6f),
        Speed = (speed * 0.85f, speed),
        Drag = 2.6f,
        Gravity = new(0, -1.6f),
        Size = (0.35f, 0.75f),
        Growth = 0.2f,
        Spin = (-200, 200),
        Colour = hue,
        IsLight = true,
    };

    private static Spray Paper(Colour hue) => new()
    {
        Pictures = ["effects/paper", "effects/petal"],
        Count = 11,
        Over = 1.6f,
        Life = (2, 3),
        Speed = (0.5f, 2.5f),
        Angle = (200, 340),
        Area = new(11, 0.5f),
        Gravity = new(0, -4),
        Drag = 0.6f,
        Size = (0.2f, 0.36f),
        Spin = (-400, 400),
        Colour = hue,
    };
}
