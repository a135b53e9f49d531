/*
 * Turns a document's settings into placed birds and a BirdPlan, and sketched birds back into
 * settings. The public Read decides whether there are birds at all, and the protected one places
 * them and collects their pictures. Make then hands the plan to each Bird, which finds its entry
 * by its index. Picture numbers run box by box, three to a box, and TypeOf, Nearest and BirdFigure
 * all count on that.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Birds;

/// <summary>
/// Birds behind glass, in five boxes with three birds each, or in a box of any size. A document has them only with
/// their goal's flag, and may then say that they don't count for it.
/// </summary>
internal sealed class BirdKind() : BigObjectKind("PrincessBlock")
{
    public const int BirdsOfBox = 3;

    private const string Sizes = "PrincessSizeRow";
    private const string Widths = "PrincessSizeCol";
    private const string Flips = "PrincessFlip";
    private const string Fills = "FillPrincess";
    private const string IsDouble = "DoubleLayer";
    private const string IsGoal = "IsPrincessObj";
    /// <summary>
    /// The sizes list holds two kinds of number: up to 99 it is a count of rows, above that a code
    /// for one of the fixed boxes.
    /// </summary>
    private const int MostRows = 99;

    private static readonly Form AnySize = new("bird") { Shape = Footprint.AnyBox };

    /// <summary>
    /// The position of a box is part of the picture number, (Type - 1) / 3, and also selects the
    /// breed in BirdFigure. A change of order needs the same change there.
    /// </summary>
    public static IReadOnlyList<Footprint> Boxes { get; } =
        [Footprint.Box(2, 2), Footprint.Box(2, 3), Footprint.Box(3, 2), Footprint.Box(2, 4), Footprint.Box(4, 2)];

    public override IReadOnlyList<Form> Forms { get; } =
        [AnySize, .. Boxes.Select(box => new Form($"bird {box.Rows}x{box.Columns}") { Shape = box })];

    public override GoalKind Goal { get; } = GoalKind.Counter(4, "birds", "icons/order-bird", "Bird");

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("bird_layer_break", new(
            0.9, Sprays.Flash(1.6f, Colour.White), Sprays.Crumbs(11, Colour.Hex("#DDF3FF"), 3.8f),
            Sprays.Sparks(5, Colour.White, 2.6f))),
        ("bird_box_break", Sprays.Shatter(2.4f, Colour.Hex("#D9995A"))),
        ("bird_collect_confetti", new(1.4, [
            Sprays.Flash(6, Sprays.Honey),
            .. PieceLooks.Hues.Skip(1).Take(6).Select(hue =>
                Sprays.Crumbs(6, hue, 9)
                    with { Pictures = ["effects/paper", "effects/petal"], Life = (0.8f, 1.3f) })])),
    ];

    public override Element Make(Origin origin) => new Bird(origin, origin.Level.Document.Plan<BirdPlan>()!);

    public override object? Read(LevelReading reading)
    {
        // Comes before any check, so settings of birds in a level without their goal are passed
        // over and can't get it refused.
        if (!reading.Asks(Goal))
            return null;
        if (!reading.Settings.Has(Rows))
            throw new LevelRefusedException($"\"{Rows}\" is missing");
        return base.Read(reading);
    }

    protected override object Read(LevelReading reading, CellPlace[] anchors)
    {
        var settings = reading.Settings;
        var (sizes, widths) = (Numbers(reading, Sizes), settings.Wholes(Widths));
        // Without the setting no bird is flipped. A list that is too short is refused, a longer
        // one is accepted and its tail unused.
        var flips = settings.Has(Flips) ? settings.Flags(Flips) : new bool[anchors.Length];
        if (flips.Length < anchors.Length)
            throw new LevelRefusedException($"\"{Flips}\" has fewer entries than \"{Rows}\"");
        var birds = new List<(int, bool)>();
        foreach (var (i, anchor) in anchors.Index())
        {
            // Code 107 loses its first two digits and leaves type 7, so box (7 - 1) / 3 = 2, which
            // is 3x2. Code 100 leaves 0 and is refused. Only a plain count of rows needs an entry
            // among the widths.
            var shape = sizes[i] > MostRows ? Boxes[(TypeOf(sizes[i]) - 1) / BirdsOfBox]
                : i < widths.Length ? Footprint.Box(sizes[i], widths[i])
                : throw new LevelRefusedException($"\"{Widths}\" has fewer entries than \"{Rows}\"");
            reading.Place(AnySize, anchor, Ground.Replaced, shape);
            // Added in the order of the anchors, as Bird looks itself up by index. Nearest
            // compares proportions by logarithm, so too wide and too tall weigh the same: a 2x6
            // bird at index 1 is closest to the 2x4 box, number 3, and gets 1 + 1 + 3 * 3 = 11.
            birds.Add((sizes[i] > MostRows ? TypeOf(sizes[i]) : Nearest(shape, i), flips[i]));
        }

        // Birds count for the goal unless the setting is there and says no.
        if (settings.Has(IsGoal) && !settings.Flag(IsGoal))
            reading.Ignore(Goal.Number);
        return new BirdPlan(birds, settings.Flag(IsDouble), settings.Flag(Fills));
    }

    protected override void Describe(SketchWriter sketch, IReadOnlyList<Drawn> drawn)
    {
        // The words of all birds in one set, because double and filled hold for the whole level:
        // one double bird makes them all double. Only flipped is written bird by bird.
        var words = drawn.SelectMany(one => one.Words).ToHashSet();
        if (words.Except(["double", "filled", "flipped"]).FirstOrDefault() is { } odd)
            throw new LevelRefusedException($"a bird can be double, filled or flipped, but not \"{odd}\"");
        sketch.List(Sizes, drawn.Select(one => one.Shape.Rows));
        sketch.List(Widths, drawn.Select(one => one.Shape.Columns));
        sketch.List(Flips, drawn.Select(one => $"{one.Words.Contains("flipped")}"));
        sketch.Set(IsDouble, $"{words.Contains("double")}");
        sketch.Set(Fills, $"{words.Contains("filled")}");
        sketch.Set(IsGoal, $"{sketch.Goals.ContainsKey(Goal)}");
        // Read finds no birds unless the goal's flag is set, so the list is lengthened up to it if
        // need be. Two flags become five: the two as they were, False, False and True for number
        // 4.
        var flags = sketch.Level.Element("Objectives")!.Value.Split(',');
        sketch.List("Objectives", Enumerable.Range(0, Math.Max(flags.Length, Goal.Number + 1))
            .Select(flag => flag == Goal.Number ? "True" : flags.ElementAtOrDefault(flag) ?? "False"));
    }

    // a shape's number stands behind two digits that mean nothing
    private static int TypeOf(int code) =>
        LevelSettings.Lenient($"{code}"[2..]) is >= 1 and var type && type <= Boxes.Count * BirdsOfBox ? type
            : throw new LevelRefusedException($"\"{Sizes}\" holds {code}, which is no shape of a bird");

    // the box that must be stretched least; the birds of a level take its three colours in turn
    private static int Nearest(Footprint shape, int index) => 1 + index % BirdsOfBox + BirdsOfBox * Boxes.Index()
        .MinBy(box => Math.Abs(Math.Log((double)shape.Rows * box.Item.Columns / (shape.Columns * box.Item.Rows))))
        .Index;
}
