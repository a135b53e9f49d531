using System.Numerics;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Particles;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.InLevel;

public sealed partial class GamePlayUI
{
    private DisplayShape _shape;
    private UiRect? _scene;
    private UiRect _display = null!;
    private UiImage _flag = null!;
    private MovesDisc _moves = null!;
    private GoalRow _goals = null!;
    private StarBar _stars = null!;
    private PowerPanel _panel = null!;
    private UiRect _pause = null!;
    private Label _score = null!;
    private ArmedPower? _armed;
    private Celebration? _celebration;
    private EffectPlayer _sparks = null!;
    private float _footRoom;

    private Vector2 Foot => new(0, IsPortrait ? _footRoom : 0);

    /// <summary>
    /// Keeps so much of an upright screen's foot free for a banner: the board and the powers move up.
    /// </summary>
    internal void KeepFootFree(float height)
    {
        _footRoom = height;
        Rebuild();
    }

    protected override void Build(UiRect root)
    {
        if (Level is null)
            OpenLevel();
        if (Level is null)
            return;

        _celebration ??= new Celebration(Object);
        _armed = null;
        var isPanelAway = _scene is not null && _panel.IsAway;
        if (_scene is null)
        {
            // it stays, so that a lesson's dark keeps it below the board
            _scene = new UiRect(Object, "Scene");
            _scene.Fill();
            _scene.SetSiblingIndex(0);
        }

        _scene.DestroyChildren();
        _ = new LevelScenery(_scene, Level.Number, LevelPlan.Running?.Scenery);
        root.Size -= Foot;
        root.Position += Foot / 2;
        _shape = DisplayShape.For(root.Size);
        root.Scale = new(_shape.Scale);
        root.Size /= _shape.Scale;
        Mascot!.Enter(root, _shape);
        _shape = _shape with { BoardsHeight = AddBoards(root) };
        PlaceBoard();
        var bar = _shape.IsUpright ? BuildUpright(root) : BuildWide(root);
        if (!_hasBegun)
            bar.SlideFrom(_shape.IsUpright ? new(0, 280) : new(-308 - _shape.LeftVerge, 0), seconds: 0.5);
        if (isPanelAway)
            _panel.Hide();

        // what is armed darkens the display, not the board
        _board!.SetSiblingIndex(int.MaxValue);
        _front.SetSiblingIndex(int.MaxValue);
        _celebration.SetSiblingIndex(int.MaxValue);
        AddGear();
        _display = root;
        ((ILevelDisplay)this).ShowScore();
        ((ILevelDisplay)this).ShowPowers();
    }

    private UiImage BuildUpright(UiRect root)
    {
        var size = _shape.Bar;
        var bar = new UiImage(root, "ui/bar") { Size = size }.From(At.Top).Place(At.Top, 0, -DisplayShape.Verge);
        AddFlag(bar).Place(At.Top, 0, 1);
        _pause = AddPause(bar);
        if (_shape.IsOneRow)
        {
            _moves = new MovesDisc(bar, MovesShown) { Scale = new(0.94f) }.Place(At.Left, 84, 5);
            _goals = new GoalRow(bar, Level!, _sparks, new(size.X - 492, 100), isUpright: false)
                .Place(At.Left, size.X / 2 - 80, -6);
            _stars = new StarBar(bar, Level!, _sparks, 196).Place(At.Right, -212, 12);
            _score = new Label(bar, "", Ink.Plain, new(160, 40)).Place(At.Right, -212, -30);
            _pause.Place(At.Right, -62, 5);
        }
        else
        {
            _moves = new MovesDisc(bar, MovesShown).Place(At.Left, 82, 6);
            _goals = new GoalRow(bar, Level!, _sparks, new(size.X - 276, 108), isUpright: false)
                .Place(At.Middle, 23, 16);
            _stars = new StarBar(bar, Level!, _sparks, size.X - 312).Place(At.Middle, 2, -58);
            _pause.Place(At.Right, -66, 14);
            _score = new Label(bar, "", Ink.Plain, new(116, 40)).Place(At.Right, -76, -56);
        }

        _panel = new PowerPanel(root, Level!, _sparks, _shape);
        return bar;
    }

    private UiImage BuildWide(UiRect root)
    {
        var size = _shape.Bar;
        var bar = new UiImage(root, "ui/bar") { Size = size }
            .From(At.BottomLeft).Place(At.BottomLeft, _shape.LeftVerge, 48);
        AddFlag(bar).Place(At.Top, 0, 1).Scale = new(1.2f);
        _moves = new MovesDisc(bar, MovesShown) { Scale = new(1.22f) }.Place(At.Top, 0, -130);
        _goals = new GoalRow(bar, Level!, _sparks, new(212, size.Y - 350), isUpright: true)
            .Place(At.Middle, 0, -50);
        _stars = new StarBar(bar, Level!, _sparks, 196).Place(At.Bottom, -4, 96);
        _score = new Label(bar, "", Ink.Plain, new(180, 40)).Place(At.Bottom, 0, 52);
        _panel = new PowerPanel(root, Level!, _sparks, _shape);
        _pause = AddPause(root, 82).Place(At.TopRight, -_shape.RightVerge - DisplayShape.SideWidth / 2, -58);
        return bar;
    }

    private RoundButton AddPause(UiRect parent, float size = 72) =>
        new(parent, "ui/round-pause", size, PauseGame) { Delay = 0, BlockTime = 0 };

    private UiImage AddFlag(UiRect bar)
    {
        var (picture, rim) = LevelDifficultiesGetter.IsHard(Level!.Number)
            ? ("ui/level-flag-hard", Ink.Violet) : ("ui/level-flag", Ink.Plum);
        _flag = new UiImage(bar, picture);
        _ = new UiText(_flag, $"~ {Texts.Get("txt_level", Level.Number)} ~", Ink.Rimmed(46, 4.5f, rim))
        {
            Size = new(188, 50),
            LeastSize = 20,
            Position = new(0, 2),
        };
        return _flag;
    }

    /// <summary>Gives the board the room that the panels leave.</summary>
    private void PlaceBoard()
    {
        var box = Level!.Grid.Room;
        var room = ((UiRect)Object).Size - Foot;
        var (middle, cell) = _shape.Fit(room, box.Size, Level.IsTaught);
        _board!.Position = _front.Position = middle + Foot / 2 - box.Middle * cell;
        _board.Scale = _front.Scale = new(cell);
    }
}
