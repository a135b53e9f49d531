using Marrowbloom.Board.Boosters;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Elements.Wires;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Moves;
using Marrowbloom.Board.Turn;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board;

/// <summary>
/// The running level: its board, goals and score, the state of the move under way, and one worker for each theme of the
/// rules. It is a component on the level's root object and ends with it. Touches come in through <see cref="Input"/>,
/// news go out through <see cref="View"/>, the level's end through <see cref="Ended"/>.
/// </summary>
public sealed class GamePlay : Component
{
    private GateHold? _hold;
    private bool _isLossNoted;
    private bool _hasBegun;

    /// <param name="document">The level.</param>
    /// <param name="seed">Decides all chance: an equal seed with equal taps plays an equal game.</param>
    /// <param name="boosters">What the player takes along.</param>
    public GamePlay(LevelDocument document, ulong seed, IEnumerable<PowerDetails>? boosters = null)
    {
        Document = document;
        Seed = seed;
        MoveCount = document.Moves;
        Host.Rules.Seed(seed);
        Grid = new BoardGrid(document);
        Groups = new MatchIndicator(Grid);
        Goals = new Goals(this, document.Goals);
        Score = new ScoreBoard(this, document.StarScores);
        Colours = new CandyGenerator(document.Colours, Host.Rules);
        Input = new GamePlayInput(this);
        PanelPowers = new InGamePowers(this);
        Taps = new TapResolution(this);
        Clearing = new ClearingPass(this);
        Destruction = new PieceDestruction(this);
        Powers = new PowerCreation(this);
        PowerGroups = new PowerGroups(this);
        Combinations = new Combinations(this);
        Blasts = new Blasts(this);
        Hits = new CellHits(this);
        Wires = new WireHits(this);
        Elements = new Roster(this);
        Changes = new BoardChanges(this);
        Targets = new Targets(this);
        Throws = new Throws(this);
        Gravity = new Gravity(this);
        Refill = new Refill(this);
        Drops = new TopDrops(this);
        Shuffle = new Shuffle(this);
        Flow = new MoveFlow(this);
        Settling = new SettlePass(this);
        ExtraMoves = new ExtraMoves(this);
        Boosters = new BoosterPlacement(this, boosters ?? []);
        Close = new MoveClose(this);
        Process = new GameProcess(this);
        Bonus = new EndBonus(this);
        BlastCounter = new BlastCounter(this);
        PlacePieces();
    }

    public LevelDocument Document { get; }

    /// <summary>The level's number. Odd levels end in bombs, even ones in rockets.</summary>
    public int Number { get; init; } = 1;

    public ulong Seed { get; }

    /// <summary>Sums up the state of the game: equal in equal games.</summary>
    public ulong StateHash => Model.StateHash.Of(this);

    /// <summary>Who shows the level. Quiet until one is set.</summary>
    public IBoardView View { get; set; } = new SilentView();

    /// <summary>The player. One who owns nothing until another is set.</summary>
    public ILevelProfile Profile { get; init; } = new NoProfile();

    public BoardGrid Grid { get; }

    public MatchIndicator Groups { get; }

    public Goals Goals { get; }

    public ScoreBoard Score { get; }

    public GamePlayInput Input { get; }

    /// <summary>The powers of the panel.</summary>
    public InGamePowers PanelPowers { get; }

    /// <summary>What a won level ends in.</summary>
    public EndBonus Bonus { get; }

    public BlastCounter BlastCounter { get; }

    /// <summary>Moves left; nothing in a level without a limit.</summary>
    public int? MoveCount { get; internal set; }

    public int MovesMade { get; internal set; }

    /// <summary>How often the player has gone on after the moves had run out.</summary>
    public int Continues { get; internal set; }

    /// <summary>A window, a tutorial or an animation has stopped play.</summary>
    public bool IsGamePaused { get; set; }

    /// <summary>A tutorial leads the player: boosters wait for its end, and nobody gives hints.</summary>
    public bool IsTaught { get; set; }

    /// <summary>Nothing falls or goes off: the board is the player's, as far as the level is concerned.</summary>
    public bool IsAtRest => _hold is null;

    /// <summary>A tap on the board counts now, and no power of the panel is still at work.</summary>
    public bool TakesTaps => Input.IsOpen && !PanelPowers.IsAtWork;

    /// <summary>How the level ended, once it has.</summary>
    public LevelOutcome? Outcome { get; internal set; }

    /// <summary>The end bonus was asked for: no further move counts.</summary>
    public bool AskedOnce { get; internal set; }

    /// <summary>Play begins: the goals have been shown and the board settles for the first time.</summary>
    public Signal Opened { get; } = new();

    /// <summary>The player's move begins. All pieces still stand where they were tapped.</summary>
    public Signal MoveStarted { get; } = new();

    /// <summary>
    /// The level is won and the end bonus begins. Whatever a win gives is settled now, in the step that records it: the
    /// player may close the game during the bonus, which only adds points.
    /// </summary>
    public Signal Won { get; } = new();

    /// <summary>The level has ended and its screens may follow.</summary>
    public Signal<LevelOutcome> Ended { get; } = new();

    /// <summary>
    /// What is given to the player from outside. Each comes once, before the boosters and when they would: after a
    /// tutorial, on a board with enough plain pieces.
    /// </summary>
    public Queue<IEnumerator<Wait>> Gifts { get; } = [];

    /// <summary>Gifts that need no piece, and so wait for none. They come first.</summary>
    public Queue<IEnumerator<Wait>> GiftsOfMoves { get; } = [];

    /// <summary>A screen above the level stops what is under way, and ends nothing.</summary>
    protected override bool RestsWhenHidden => true;

    /// <summary>Every goal was met in the move under way.</summary>
    internal bool GameComplete { get; set; }

    /// <summary>The moves ran out with a goal open, or no move is possible any more.</summary>
    internal bool GameOver { get; set; }

    /// <summary>The board can't be shuffled into one with a move.</summary>
    internal bool NoMatchCase { get; set; }

    /// <summary>The end bonus is over.</summary>
    internal bool SugerCrushComplete { get; set; }

    internal Move Move { get; private set; } = new(null);

    internal SettleCycle Cycle { get; set; } = new();

    internal PlayerTurn Turn { get; set; } = new();

    internal CandyGenerator Colours { get; }

    internal TapResolution Taps { get; }

    internal ClearingPass Clearing { get; }

    internal PieceDestruction Destruction { get; }

    internal PowerCreation Powers { get; }

    internal PowerGroups PowerGroups { get; }

    internal Combinations Combinations { get; }

    internal Blasts Blasts { get; }

    internal CellHits Hits { get; }

    internal WireHits Wires { get; }

    internal Roster Elements { get; }

    internal BoardChanges Changes { get; }

    internal Targets Targets { get; }

    internal Throws Throws { get; }

    internal Gravity Gravity { get; }

    internal Refill Refill { get; }

    internal TopDrops Drops { get; }

    internal Shuffle Shuffle { get; }

    internal MoveFlow Flow { get; }

    internal SettlePass Settling { get; }

    internal ExtraMoves ExtraMoves { get; }

    internal BoosterPlacement Boosters { get; }

    internal MoveClose Close { get; }

    internal GameProcess Process { get; }

    /// <summary>Starts play: the board settles once, then the player is on.</summary>
    public void SetGamePlay()
    {
        _hasBegun = true;
        Run(Open());
    }

    /// <summary>Goes on with more moves after <see cref="LevelOutcome.OutOfMoves"/>.</summary>
    /// <param name="moves">How many.</param>
    /// <param name="delay">Seconds until they begin to fly in.</param>
    /// <param name="isGift">They come on the shorter flight.</param>
    public void Continue(int moves, double delay = 0, bool isGift = false) =>
        Process.Continue(moves, delay, isGift);

    /// <summary>A designer's short cut: wins now, or when the move under way closes.</summary>
    public void WinAtOnce() => Process.WinAtOnce();

    /// <summary>
    /// The player has lost or given up: kept in the profile once, and done at the latest when the level goes.
    /// </summary>
    public void NoteLoss()
    {
        if (AskedOnce || _isLossNoted)
            return;
        _isLossNoted = true;
        Profile.NoteLoss(this);
    }

    /// <summary>Lets the player use windows that come before play, or shuts the board again after them.</summary>
    public void OpenForWindows(bool isOpen)
    {
        if (_hasBegun)
            return;
        if (isOpen)
            OpenInput();
        else
            CloseInput();
    }

    /// <summary>More moves as a gift, for <see cref="GiftsOfMoves"/> or a part of <see cref="Gifts"/>.</summary>
    public IEnumerator<Wait> GiveMoves(int moves = 3) => ExtraMoves.MoveIncreaseByTrophy(moves);

    /// <summary>Makes a power of a plain piece, as a part of <see cref="Gifts"/>.</summary>
    public void GivePower(BlockManager cell, PowerKind power) => Powers.AddPowerEffectToCandy(cell, power);

    /// <summary>The crew of a kind in this level; it is made now if there is none.</summary>
    internal T Crew<T>()
        where T : Crew, new() => Elements.Crew<T>();

    /// <summary>
    /// Places the boosters that waited for a tutorial to end. In mid-move they come with the end of the move.
    /// </summary>
    public void PlaceBoosters()
    {
        if (!IsAtRest || AskedOnce || !Boosters.AreWaiting)
            return;
        CloseInput();
        Run(Close.HandBack());
    }

    /// <summary>Shuts the board for a move.</summary>
    internal void BeginMove(BlockManager tapped)
    {
        MoveStarted.Emit();
        Move = new Move(tapped);
        CloseInput();
    }

    internal void CloseInput() => _hold ??= Host.Gate.Hold(this);

    internal void OpenInput()
    {
        _hold?.Stop();
        _hold = null;
    }

    /// <summary>Gives the board back to the player.</summary>
    internal void HandBack()
    {
        OpenInput();
        View.HandedBack();
        Process.CheckResult();
    }

    protected override void OnShow()
    {
        // a screen above the level had the input for itself
        if (!_hasBegun || _hold is not null)
            _hold = Host.Gate.Hold(this);
    }

    protected override void OnDestroy() => NoteLoss();

    private IEnumerator<Wait> Open()
    {
        yield return Wait.Seconds(1);
        Opened.Emit();
        yield return Wait.For(Flow.Settle());
        Drops.Schedule();
        yield return Wait.For(Close.AfterMove(countMove: false));
    }

    private void PlacePieces()
    {
        var colours = Colours.RandomCandyCheck(Document.Cells);
        foreach (var cell in Grid.Cells)
        {
            var code = Document.Cells[cell.Index];
            if (code.Cell.HasPiece)
                cell.Piece = BoardPiece.Of(code.Piece, colours[cell.Index]);
        }

        Elements.Place();
    }

    private sealed class SilentView : IBoardView;

    private sealed class NoProfile : ILevelProfile;
}
