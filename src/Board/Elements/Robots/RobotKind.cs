using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Robots;

/// <summary>Robots: which way each walks, which come from outside, and where their saucers wait.</summary>
internal sealed class RobotKind : ElementKind
{
    public static readonly GoalKind Order = GoalKind.Order(33, "robots", "icons/order-robot", "Robot");

    private const string Climbers = "onBoardReverseIds";
    private const string Up = "up";

    private static readonly Form[] All = [.. Form.InColours("robot", piece: 34, last: PieceColour.Pink)];

    public override IReadOnlyList<Form> Forms => All;

    public override GoalKind Goal => Order;

    public override bool ForcesColour => true;

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("saucer_takes", new(1.1, Sprays.Flash(3, Colour.Hex("#8CFFE0")), Sprays.Ring(3, Colour.White))),
        .. Sprays.InColours("movingObjDestroy?", hue => new(
            0.9, Sprays.Flash(1.8f, hue), Sprays.Crumbs(9, hue, 3.8f), Sprays.Crumbs(6, Colour.Hex("#D9DEEE"), 3.2f))),
    ];

    public static Form Of(PieceColour colour) => All[(int)colour - 1];

    public override Element Make(Origin origin) => new Robot(origin);

    public override object? Read(LevelReading reading)
    {
        var settings = reading.Settings;
        var climbers = settings.Has(Climbers) ? settings.Items(Climbers) : [];
        var plan = new RobotPlan(
            [.. reading.Placed(this).Select(placed =>
                climbers.Contains($"{placed.Index + 1}") ? Direction.Up : Direction.Down)],
            [.. ReadEntries(settings, Direction.Down), .. ReadEntries(settings, Direction.Up)],
            Columns(settings, "movingObjBottomExitCol"), Columns(settings, "movingObjTopExitCol"));
        return plan is ([], [], _, _) ? null : plan;
    }

    public override void Sketch(SketchWriter sketch, IReadOnlyList<Drawn> drawn) =>
        sketch.List(Climbers,
            Enumerable.Range(1, drawn.Count).Where(number => Way(drawn[number - 1].Words) == Direction.Up));

    public override bool SketchEntry(SketchWriter sketch, SketchEntry entry)
    {
        var (name, columns) = Names(Way(entry.Words));
        sketch.Append(name, (int)entry.Form.Colour - 1);
        sketch.Append($"{name}Counter", entry.Count);
        sketch.Append($"{name}Interval", entry.Intervals);
        sketch.Append($"{name}AddMove", entry.Patience);
        if (entry.Columns is { } named)
            sketch.Append(columns, named.Replace('/', ','));
        return true;
    }

    public override void Begin(GamePlay level) => level.Crew<RobotCrew>().Begin();

    public override int Supply(LevelDocument level, GoalKind goal) => goal != Order ? 0
        : base.Supply(level, goal) + Entries(level).Sum(entry =>
            entry.Count is > 0 and < Endless ? entry.Count : Endless);

    public override IEnumerable<PieceColour> ColoursInPlay(LevelDocument level) =>
        Entries(level).Select(entry => entry.Colour);

    private static RobotEntry[] Entries(LevelDocument level) => level.Plan<RobotPlan>()?.Entries ?? [];

    private static Direction Way(IReadOnlyList<string> words) => words switch
    {
        [] => Direction.Down,
        [Up] => Direction.Up,
        _ => throw new LevelRefusedException($"only \"{Up}\" may follow a robot's colour"),
    };

    private static (string Entries, string Columns) Names(Direction way) => way == Direction.Down
        ? ("topMovingObj", "movingObjTopEntryCol") : ("bottomMovingObj", "movingObjBottomEntryCol");

    // an entry that names no column of the board does no harm
    private static int[] Columns(LevelSettings settings, string name) =>
        [.. Enumerable.Range(0, LevelDocument.MostColumns).Where(column =>
            !settings.Has(name) || settings.Text(name).Length == 0 || settings.Items(name).Contains($"{column}"))];

    private static IEnumerable<RobotEntry> ReadEntries(LevelSettings settings, Direction way)
    {
        var (name, columns) = Names(way);
        if (!settings.Has(name))
            return [];
        var (ids, counts, intervals) =
            (settings.Wholes(name), settings.Wholes($"{name}Counter"), settings.Items($"{name}Interval"));
        if (counts.Length < ids.Length || intervals.Length < ids.Length)
            throw new LevelRefusedException($"\"{name}\" names more robots than counts or intervals");
        var patience = settings.Has($"{name}AddMove") ? settings.Wholes($"{name}AddMove") : [];
        return ids.Select((id, i) => id >= 0 && id < All.Length
            ? new RobotEntry(
                (PieceColour)(id + 1), way, counts[i], LevelSettings.Wholes($"{name}Interval", intervals[i], '/'),
                patience.ElementAtOrDefault(i), Columns(settings, columns))
            : throw new LevelRefusedException(
                $"\"{name}\" holds {id} where a robot from 0 to {All.Length - 1} belongs"));
    }
}
