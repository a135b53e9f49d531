using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Players;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Workbench.Judging;

/// <summary>
/// Shows whether the careful player understands each element: without a limit it must need clearly fewer moves than the
/// casual one, on the element's first level and on the next ten that have it. Otherwise levels are tuned too easy.
/// </summary>
internal sealed class CompareVerb : IVerb
{
    private const int LaterLevels = 10;

    // of the casual player's moves
    private const double MostShare = 0.95;

    public string Name => "compare";

    public string Usage => "[--element pizza] [--games 40]";

    public bool Run(Arguments arguments)
    {
        var games = arguments.Whole("games", 40);
        var road = PackagedLevel.Road(new AssetStore(ContentFolder.Find(), downloaded: null, Console.Error.WriteLine));
        var words = (arguments.Text("element") ?? "").Split(',');
        var elements = road
            .SelectMany(
                level => level.Level.Placements.Select(placed => Family(placed.Form)).Distinct(),
                (level, name) => (name, level))
            .GroupBy(use => use.name, use => use.level)
            .Where(uses => uses.First().Aim.IsDrawn
                && words.Any(word => uses.Key.Contains(word, StringComparison.Ordinal)));

        Console.WriteLine("element               level  careful  casual  share  on ten later levels");
        var isWell = true;
        foreach (var (name, first, later) in elements.AsParallel().AsOrdered().Select(uses =>
            (uses.Key, Play(uses.Take(1), LaterLevels * games), Play(uses.Skip(1).Take(LaterLevels), games))))
        {
            // the first thirty levels are drawn to be won by anybody
            var isClear = (first.Share <= MostShare || first.Level <= LevelAims.SectionLevels)
                && later.Share <= MostShare;
            Console.WriteLine(
                $"{name,-21} {first.Level,5}  {first.Careful,7:0.0}  {first.Casual,6:0.0}  {first.Share,5:0.00}  "
                + $"{later.Share,5:0.00}{(isClear ? "" : "  not clearly fewer")}");
            isWell &= isClear;
        }

        return isWell;
    }

    // "tin blue" and "block 3" are forms of "tin" and "block"
    private static string Family(Form form) => form.Word.Split(' ')[0];

    private static Need Play(IEnumerable<PackagedLevel> levels, int games) => new(
        levels.First().Aim.Number,
        levels.Average(level => Moves<CarefulPlayer>(level, games)),
        levels.Average(level => Moves<CasualPlayer>(level, games)));

    private static double Moves<TPlayer>(PackagedLevel level, int games) where TPlayer : HeadlessPlayer, new() =>
        Trial.Of<TPlayer>(level.Level with { Moves = null }, level.Aim.Number, games, firstSeed: 1).Games
            .Average(game => game.IsWon ? game.MovesMade : Trial.MostMoves);

    private sealed record Need(int Level, double Careful, double Casual)
    {
        public double Share => Careful / Casual;
    }
}
