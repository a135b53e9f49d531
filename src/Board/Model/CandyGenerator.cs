using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Board.Model;

/// <summary>
/// Gives every new piece its colour. Colours are drawn from a bag that holds them in the level's shares, without
/// putting back, so that no colour stays away for long. The shares may change as the moves go by.
/// </summary>
internal sealed class CandyGenerator
{
    private const int CandiesPerMove = 5;
    private const int MovesWithoutStages = 15;
    private const int MovesOfOpenStage = 10;
    private const int LongestUsualStage = 100;

    // pink is never drawn
    private static readonly PieceColour[] AllColours =
    [
        PieceColour.Blue, PieceColour.Orange, PieceColour.Purple,
        PieceColour.Yellow, PieceColour.Green, PieceColour.Red,
    ];

    private readonly RandomStream _rules;
    private readonly LevelColours _colours;
    private readonly List<PieceColour> _bag;
    private readonly List<PieceColour> _fullBag;
    private BoardProbability _odds;
    private int _stage;
    private int _stageEnd;

    public CandyGenerator(LevelColours colours, RandomStream rules)
    {
        _colours = colours;
        _rules = rules;

        // PERF: a long stage begins in mid-move, where its bags may not grow
        var room = CandiesPerMove * Math.Clamp(colours.Stages.LastOrDefault()?.EndMove ?? 0, 0, LongestUsualStage);
        (_bag, _fullBag) = (new(room), new(room));
        _odds = BeginStage();
    }

    /// <summary>The colours in play now.</summary>
    public IReadOnlyList<PieceColour> ColorComb => _odds.ColorComb;

    /// <summary>The next colour out of the bag.</summary>
    public PieceColour GetRandomCandyNo()
    {
        if (_bag.Count == 0)
            _bag.AddRange(_fullBag);
        if (_bag.Count == 0)
            return _rules.Pick(ColorComb);
        var drawn = _rules.Next(_bag.Count);
        var colour = _bag[drawn];
        _bag[drawn] = _bag[^1];
        _bag.RemoveAt(_bag.Count - 1);
        return colour;
    }

    /// <summary>Goes on to the next shares once their move has come.</summary>
    public void UpdateColorProbByMove(int movesMade)
    {
        if (_stage < _colours.Stages.Count && movesMade >= _stageEnd)
            _odds = BeginStage();
    }

    /// <summary>
    /// The colours of the first board, cell by cell: those that the level sets, one for each group that shares a
    /// colour, and for all others a draw in the level's shares.
    /// </summary>
    public PieceColour[] RandomCandyCheck(IReadOnlyList<LevelCell> cells)
    {
        var shared = ColorComb.ToList();
        _rules.Shuffle(shared);
        var pool = _odds.Fill([], cells.Count, MathF.Ceiling);
        var colours = new PieceColour[cells.Count];
        for (var i = 0; i < colours.Length; i++)
        {
            var piece = cells[i].Piece;
            colours[i] = piece.Colour != PieceColour.None ? piece.Colour
                : piece.SameColourGroup > 0 ? shared[(piece.SameColourGroup - 1) % shared.Count]
                : _rules.Pick(pool);
        }

        return colours;
    }

    private BoardProbability BeginStage()
    {
        var begin = _stageEnd;
        if (_colours.Stages.Count == 0)
        {
            _stageEnd = MovesWithoutStages;
            return Fill(begin, []);
        }

        var stage = _colours.Stages[_stage++];
        _stageEnd = stage.EndMove == 0 ? MovesOfOpenStage : stage.EndMove;
        return Fill(begin, stage.Odds);
    }

    // asked-for colours first, then those that the level needs, then others by lot until there are enough
    private BoardProbability Fill(int begin, IReadOnlyList<int> asked)
    {
        var odds = new float[8];
        for (var i = 0; i < Math.Min(asked.Count, AllColours.Length); i++)
            odds[i + 1] = asked[i];
        var (inPlay, others) = (new List<PieceColour>(AllColours.Length), new List<PieceColour>(AllColours.Length));
        var (rest, sharing) = (100f, 0);
        foreach (var colour in AllColours)
        {
            (odds[(int)colour] != 0 ? inPlay : others).Add(colour);
            rest -= Math.Max(0, odds[(int)colour]);
        }

        foreach (var colour in AllColours)
        {
            if (_colours.Needed.Contains(colour) && others.Remove(colour))
                inPlay.Add(colour);
        }

        _rules.Shuffle(others);
        for (var i = 0; i < others.Count && inPlay.Count < _colours.Count; i++)
            inPlay.Add(others[i]);

        // those without a share of their own split what the others leave
        foreach (var colour in inPlay)
            sharing += odds[(int)colour] <= 0 ? 1 : 0;
        foreach (var colour in inPlay)
        {
            if (odds[(int)colour] <= 0)
                odds[(int)colour] = Math.Max(0, rest) / sharing;
        }

        var stage = new BoardProbability(_stageEnd - begin, inPlay, odds);
        stage.Fill(_fullBag, CandiesPerMove * stage.Moves, MathF.Truncate);
        _bag.Clear();
        _bag.AddRange(_fullBag);
        return stage;
    }
}
