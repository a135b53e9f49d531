namespace Marrowbloom.Workbench.Bench;

/// <summary>Measures what the game costs, each time against a bare loop on the same machine in the same run.</summary>
internal sealed class BenchVerb : IVerb
{
    // one file a row in this folder
    private static readonly Func<IEnumerable<Figure>>[] Rows =
    [
        FirstPicture.Measure,
        Drawing.Measure,
        Pace.Measure,
        Playing.Measure,
        LevelOnScreen.Measure,
        Resting.Measure,
        GoingToPlay.Measure,
        Saving.Measure,
        Syncing.Measure,
        Downloading.Measure,
        Mapping.Measure,
        EventMap.Measure,
        Shopping.Measure,
        Ranking.Measure,
        ManyFriends.Measure,
        Memory.Measure,
        LongRun.Measure,
    ];

    public string Name => "bench";

    public string Usage => "[--only Mapping | --file SKETCH.txt]";

    public bool Run(Arguments arguments)
    {
        var isWell = true;
        var figures = arguments.Text("file") is { } file ? LevelOnScreen.MeasureOn(LevelFile.Read(file))
            : Rows.Where(row => IsWanted(row, arguments.Text("only"))).SelectMany(static measure => measure());
        foreach (var figure in figures)
        {
            Console.WriteLine(figure);
            isWell &= figure.IsWithinBound;
        }

        return isWell;
    }

    private static bool IsWanted(Func<IEnumerable<Figure>> row, string? only) =>
        only is null || row.Method.DeclaringType!.Name.Equals(only, StringComparison.OrdinalIgnoreCase);
}
