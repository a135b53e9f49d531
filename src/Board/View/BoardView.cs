using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Elements.Jelly;
using Marrowbloom.Board.Elements.Teleporters;
using Marrowbloom.Board.Elements.Wires;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Particles;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Sound;

namespace Marrowbloom.Board.View;

/// <summary>
/// Shows the running level and hands it the player's touches. It stands on the board's object, in whose units a cell is
/// 1 wide. What the rules tell is turned into pictures and sounds here; nothing here is ever waited for.
/// </summary>
public sealed partial class BoardView : Component, IBoardView
{
    private const string Match = "MatchClip";
    private const double LaunchAfter = 0.2;

    // in cells
    private const float StandsStill = 0.3f;

    private readonly GamePlay _level;
    private readonly ILevelDisplay _display;
    private readonly PieceLooks _looks;
    private readonly Dictionary<BoardPiece, PieceObject> _pieces = new(128);
    private readonly List<PieceObject> _moving = new(128);
    private readonly PowerKind[] _badges;
    private readonly SoundClip? _match;

    // how often they were asked for: those to be heard once since the board last stood still, the others in this move
    private readonly Dictionary<string, int> _heard = new(64);
    private readonly Dictionary<string, int> _heardInMove = new(16);

    // PERF: used in every move, so it is made once
    private readonly Action _floatSum;
    private Pool<PieceObject> _pool = null!;
    private EffectPlayer _effects = null!;
    private BoardGround _ground = null!;
    private JellyLayer _jelly = null!;
    private WireLayer _wires = null!;
    private TeleporterLayer _rims = null!;
    private HintLight _hint = null!;
    private TouchLight _touching = null!;
    private ShineLayer _shine = null!;
    private SplashLayer _splashes = null!;
    private ComboLayer _combos = null!;
    private RocketLayer _rockets = null!;
    private BoltLayer _bolts = null!;
    private ToolLayer _tools = null!;
    private RiseLayer _rise = null!;
    private ScoreNumbers _numbers = null!;
    private FlightLayer _flights = null!;

    public BoardView(GamePlay level, ILevelDisplay display)
    {
        (_level, _display) = (level, display);
        _looks = new PieceLooks(Host.Assets);
        _match = Host.Sound.Find(Match);
        _badges = new PowerKind[level.Grid.Cells.Length];
        _reached = new double[level.Grid.Cells.Length];
        _gaps = [.. Enumerable.Range(0, level.Grid.Columns).Select(GapsOf)];
        _floatSum = FloatSum;
    }

    protected override bool WantsFrames => true;

    private BoardGrid Grid => _level.Grid;

    protected override void OnWake()
    {
        _ground = new BoardGround(Object, _level);
        _jelly = new JellyLayer(Object, Grid);
        _homes[(int)FigureLayer.Floor] = new GameObject(Object, "Floor");
        _hint = new HintLight(Object, Grid);
        _touching = new TouchLight(Object, Grid);
        _pool = new Pool<PieceObject>(
            new GameObject(Object, "Pieces"), home => new PieceObject(home), piece => piece.Reset());
        _pool.Fill(Grid.Columns * 2);
        var covers = _homes[(int)FigureLayer.Covers] = new GameObject(Object, "Covers");
        _wires = new WireLayer(Object, Grid);
        _rims = new TeleporterLayer(Object, _level);
        _homes[(int)FigureLayer.Front] = new GameObject(Object, "Marks");
        _dim = new DimLayer(Object, Grid);
        _bright = new GameObject(Object, "Bright");
        _shine = new ShineLayer(Object);
        _splashes = new SplashLayer(Object, Grid.Cells.Length);
        _effects = new EffectPlayer(new GameObject(Object, "Effects"), BoardEffects.Kinds);
        _rise = new RiseLayer(Object, Grid);
        _combos = new ComboLayer(Object);
        _bolts = new BoltLayer(Object);
        _rockets = new RocketLayer(Object);
        _tools = new ToolLayer(Object);
        _flights = new FlightLayer(_display.Front);
        _numbers = new ScoreNumbers(_display.Front);
        _flights.Landed.Connect(this, Land);
        _flights.Splashed.Connect(this, splash => _effects.Play(this, splash.Effect, Object.ToWorld(splash.Place)));
        foreach (var cell in Grid.UsableCells)
        {
            if (cell.Piece is { } piece)
                Launch(Add(piece, cell), cell);
        }

        foreach (var element in _level.Elements.All)
        {
            if (element.Form.Seat != Seat.Piece && AddFigure(element) is var figure)
                figure.Holder.Put(figure.Place);
        }

        PrepareEffects();
        covers.Alpha = 0;
        covers.FadeTo(1, 0.3).SetDelay(LaunchAfter);
        After(LaunchAfter, () => Hear("LevelstartCandyAnimation"));
        ((IBoardView)this).BadgesChanged();
        _level.View = this;
        _level.MoveStarted.Connect(this, StopHint);
        _level.MoveStarted.Connect(this, BeginSum);
        Host.View.Changed.Connect(this, RestartRunningHint);
        ListenToTouches();
    }

    protected override void OnFrame(double seconds)
    {
        PlayMatchSound();
        ShowScore();
        StepHint();
        ShowMoments(Host.Clock.Game);
        _numbers.Step();
        _flights.Step();
        for (var i = _moving.Count - 1; i >= 0; i--)
        {
            var piece = _moving[i];
            if (piece.Move())
                continue;
            _moving[i] = _moving[^1];
            _moving.RemoveAt(_moving.Count - 1);
            if (piece is { IsGoing: true, Piece: null })
                piece.Destroy();
            else if (piece.IsGoing)
                _pool.Give(piece);
        }
    }

    void IBoardView.BadgesChanged()
    {
        // the pieces begin to fall: what came free falls, too
        ShowMoments(double.PositiveInfinity);
        ShowBadges();
    }

    private void ShowBadges()
    {
        if (_level.AskedOnce)
            Array.Clear(_badges);
        else
            _level.Groups.SetBadgeOnCandy(_badges);
        _touching.Refresh();
        foreach (var cell in Grid.UsableCells)
        {
            if (cell.Piece is null || !_pieces.TryGetValue(cell.Piece, out var piece))
                continue;
            piece.Badge = cell.Piece.IsPlain ? _looks.BadgeOf(_badges[cell.Index]) : null;
            SetCover(piece, cell);
        }
    }

    private void ListenToTouches()
    {
        var area = Object.Add<TapArea>();
        area.Room = Grid.Room;
        var (touched, from) = (default(BlockManager), Vector2.Zero);
        area.Pressed.Connect(area, () =>
        {
            from = Object.ToLocal(Host.Pointer.Place);
            touched = CellAt(from);
            if (touched is not null && _level.Input.IsOpen && !_level.PanelPowers.IsPowerInUse)
                StopHint();
            _level.Input.OnTouchDown(touched);
        });
        area.Clicked.Connect(area, () =>
        {
            // the piece may have fallen on below a finger that stood still
            var place = Object.ToLocal(Host.Pointer.Place);
            if (_level.Input.OnTouchUp(Vector2.Distance(place, from) < StandsStill ? touched : CellAt(place)))
                Hear("TapSound");
        });
    }

    /// <summary>The cell of what is seen at a place: the board is the player's while its pieces still fall.</summary>
    private BlockManager? CellAt(Vector2 place)
    {
        foreach (var cell in Grid.UsableCells)
        {
            if (cell.Piece is null || !_pieces.TryGetValue(cell.Piece, out var piece) || !piece.IsFalling)
                continue;
            var away = Vector2.Abs(piece.Rest - place);
            if (Math.Max(away.X, away.Y) < 0.5f)
                return cell;
        }

        return Grid.GetBlockFromIndex(
            (int)MathF.Floor(Grid.Rows / 2f - place.Y), (int)MathF.Floor(place.X + Grid.Columns / 2f));
    }

    private PieceObject Add(BoardPiece piece, BlockManager cell)
    {
        var thing = piece.Element is { } element ? AddFigure(element).Holder : Dress(Carry(piece), piece);
        SetCover(thing, cell);
        return thing;
    }

    private PieceObject Carry(BoardPiece piece)
    {
        var thing = _pieces[piece] = _pool.Take();
        thing.Piece = piece;
        return thing;
    }

    // the first pieces jump up row by row, from the foot
    private void Launch(PieceObject piece, BlockManager cell)
    {
        piece.Put(Grid.PlaceOf(cell));
        piece.Make(Gesture.Appear, 1, LaunchAfter + 0.045 * (Grid.Rows - cell.Row) + 0.02 * cell.Column);
        Start(piece);
    }

    private PieceObject Dress(PieceObject thing, BoardPiece piece)
    {
        (thing.Picture, thing.Mark, thing.Fuse) = (_looks.PictureOf(piece), _looks.MarkOf(piece), _looks.FuseOf(piece));
        return thing;
    }

    private static void SetCover(PieceObject piece, BlockManager cell)
    {
        var look = cell.Cover?.Look;
        piece.IsCaged = look is { ShowsPiece: true };
        piece.IsHidden = look is { ShowsPiece: false };
    }

    /// <summary>Has a piece moved from now on, until it rests.</summary>
    private void Start(PieceObject piece)
    {
        if (!_moving.Contains(piece))
            _moving.Add(piece);
    }

    private Vector2 World(BlockManager cell) => Object.ToWorld(Grid.PlaceOf(cell));

    private void Play(string effect, BlockManager cell) => _effects.Play(this, effect, World(cell));

    private void Hear(string sound) => Host.Sound.Play(sound);

    /// <summary>Plays what many cells may make for the first of them only.</summary>
    private void HearFirst(string sound, int? most = null)
    {
        if (IsAmongFirst(sound, most))
            Hear(sound);
    }

    private bool IsAmongFirst(string sound, int? most = null)
    {
        var heard = most is null ? _heard : _heardInMove;
        return (heard[sound] = heard.GetValueOrDefault(sound) + 1) <= (most ?? 1);
    }
}
