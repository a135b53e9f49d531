/*
 * Draws a bird in two states, boxed and free, with OnCollected switching between them. While
 * boxed, OnHit compares its own copy of the glass with the bird's to find what broke, and Draw
 * picks a gesture every few seconds. Once collected, DrawFree takes over and runs on the time
 * since leaving, through the marks AtMiddle, TakeOff and Landing. Both states share DrawBird for
 * the body, and positions are counted from the middle of the board.
 */
using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Board.Elements.Birds;

/// <summary>
/// A bird in its box behind panes of glass. Set free, it sings, flutters to the middle of the darkened board and from
/// there to its goal.
/// </summary>
internal sealed class BirdFigure : BigFigure
{
    /// <summary>
    /// Marks in seconds after leaving: the bird reaches the middle at 1, stays there until 2 and is
    /// at its goal at 2.8.
    /// </summary>
    private const float AtMiddle = 1;
    private const float TakeOff = 2;
    private const float Landing = 2.8f;
    private const float GestureTime = 3.1f;
    private const int GesturesInBag = 10;

    private static readonly Colour Frost = Colour.Hex("#BFE2FF");
    private static readonly string[] Voices = ElementLook.Numbered("BirdHappyVoice", 3);

    /// <summary>
    /// In the order of BirdKind.Boxes, since one index serves both lists.
    /// </summary>
    private static readonly Breed[] Breeds =
    [
        new("round", HasTwoWings: true), new("wagtail", false), new("parrot", true), new("peacock", false),
        new("heron", false),
    ];

    private readonly Bird _bird;
    private readonly Breed _breed;
    private readonly int _plumage;
    private readonly Vector2 _stretch;
    /// <summary>
    /// The glass as last drawn, by the order of Cells. OnHit needs the old value to tell which
    /// panes have changed.
    /// </summary>
    private readonly int[] _glass;
    private readonly float _shimmerEvery;
    private (int Gestures, int Songs) _bag = (GesturesInBag, 2);
    /// <summary>
    /// Starts at -1 so that the first Draw begins gesture 0.
    /// </summary>
    private int _gesture = -1;
    private bool _isSong;
    private float _fright;
    private bool _isCollected;
    private Vector2? _goal;

    public BirdFigure(Bird bird)
        : base(bird)
    {
        // Type 8 gives box (8 - 1) / 3 = 2, the parrot's, and plumage 7 % 3 + 1 = 2.
        var box = (bird.Type - 1) / BirdKind.BirdsOfBox;
        (_bird, _breed, _plumage) = (bird, Breeds[box], (bird.Type - 1) % BirdKind.BirdsOfBox + 1);
        // How far the box picture must be stretched to fill the bird's cells: a 4x6 bird in the
        // 2x3 box gets 2 both ways, a 2x6 one gets 2 across and 1 upwards.
        _stretch = new Vector2(bird.Shape.Columns, bird.Shape.Rows)
            / new Vector2(BirdKind.Boxes[box].Columns, BirdKind.Boxes[box].Rows);
        _glass = [.. bird.Cells.Select(bird.Glass)];
        _shimmerEvery = bird.Level.Host.Effects.Next(3, 8) + 1;
    }

    public override void OnHit(in Hit hit)
    {
        base.OnHit(hit);
        _fright = hit.IsDirect ? 2 : 1;
        // Goes through the whole bird, not just the struck cell, because on single glass the
        // broken pane may be a different one.
        for (var i = 0; i < _glass.Length; i++)
        {
            var cell = _bird.Cells[i];
            if (_glass[i] != _bird.Glass(cell))
                Stage.Play("bird_layer_break", Place + Spot(cell));
            _glass[i] = _bird.Glass(cell);
        }
    }

    public override void OnCollected(GoalKind goal)
    {
        var level = _bird.Level;
        // Birds placed less birds still wanted: with 3 placed and 2 left this is 1, the first
        // voice. The clamp keeps the index inside Voices when the goal asks for another number
        // than was placed.
        var freed = level.Document.Placed(_bird.Kind).Count() - level.Goals.Left(goal);
        _isCollected = true;
        Stage.Dim(TakeOff + 0.2);
        _goal = Stage.TakeOff(this, goal, Landing);
        Stage.Hear(Voices[Math.Clamp(freed, 1, Voices.Length) - 1], int.MaxValue);
        Stage.Hear("BirdCollect", int.MaxValue, AtMiddle);
        Stage.Hear("BirdGoingUp", int.MaxValue, TakeOff);
        level.After(AtMiddle, () => Stage.Play("bird_collect_confetti", Vector2.Zero));
    }

    /// <summary>
    /// Relies on OnCollected having come first, as Bird.Leave has it by collecting before it
    /// vanishes. The flight lasts until Landing, longer than the bird's own farewell.
    /// </summary>
    public override float OnLeft()
    {
        base.OnLeft();
        return _isCollected ? Landing : 0;
    }

    public override void Draw(Brush brush)
    {
        // The box is stretched each way by its own factor, but the bird takes the smaller one for
        // both, so it keeps its proportions and fits.
        var size = Math.Min(_stretch.X, _stretch.Y);
        if (_isCollected)
        {
            DrawFree(brush, size);
            return;
        }

        brush.Within(Matrix3x2.CreateScale(_stretch)).Part(Stage.Picture(_breed.Box));
        var start = Bump(SinceHit, 0.45f) * _fright;
        var (gesture, age) = ((int)(Time / GestureTime), Time % GestureTime);
        // Draws from the bag once for each new gesture, not for each frame.
        if (gesture != _gesture)
            BeginGesture(gesture);
        var sings = Layers == 0 || start > 0 || (_isSong && age < 1.2f);
        DrawBird(brush, new(0, 0.05f * start), size, start + (sings ? 0.3f * MathF.Abs(MathF.Sin(Time * 9)) : 0),
            sings, isBlinking: age < 0.12f, aside: (gesture % 3 - 1) * Math.Min(1, 3 * Bump(age, GestureTime)));
        DrawGlass(brush);
    }

    // drawn without putting back: the first bag holds two songs, every later one a single one
    private void BeginGesture(int gesture)
    {
        if (_bag.Gestures == 0)
            _bag = (GesturesInBag, 1);
        (_gesture, _isSong) = (gesture, _bird.Level.Host.Effects.Next(_bag.Gestures) < _bag.Songs);
        // One gesture leaves the bag, and a song with it if it was one: (10, 2) becomes (9, 1)
        // after a song and (9, 2) otherwise. When as many songs as gestures are left, the next is
        // surely a song, so a bag yields all its songs before it is refilled.
        _bag = (_bag.Gestures - 1, _bag.Songs - (_isSong ? 1 : 0));
    }

    private void DrawFree(Brush brush, float size)
    {
        var (risen, flown) = (Progress(SinceLeft, 0.5f, AtMiddle), Progress(SinceLeft, TakeOff, Landing));
        // The bird's longer side before scaling. A 4x4 bird from the 2x2 box has size 2 and length
        // 2: it grows to 1 + 1.4 / 2 = 1.7, which is 3.4 cells, and shrinks to 1 / 2, one cell.
        // Without a goal place it shrinks to nothing.
        var length = Math.Max(Element.Shape.Rows, Element.Shape.Columns) / size;
        var place = Vector2.Lerp(Vector2.Lerp(Place, Vector2.Zero, risen), _goal ?? Vector2.Zero, flown) - Place;
        var hover = 0.1f * MathF.Sin(SinceLeft * 9) * (1 - flown);
        place += new Vector2(Bump(flown, 1), 0.3f * Bump(SinceLeft, 0.5f) + hover);
        size = float.Lerp(float.Lerp(size, 1 + 1.4f / length, risen), _goal is null ? 0 : 1 / length, flown);
        DrawBird(brush, place, size, 1.3f + 1.3f * MathF.Sin(SinceLeft * 22), sings: true, isBlinking: risen < 1, 0);
    }

    private void DrawBird(Brush brush, Vector2 place, float size, float wings, bool sings, bool isBlinking, float aside)
    {
        var breath = 0.995f + 0.015f * MathF.Sin(Time * 2.6f);
        // Scales first and moves afterwards, so the place isn't scaled or mirrored along with the
        // bird. A negative width turns it the other way.
        brush = brush.Within(Matrix3x2.CreateScale(_bird.IsFlipped ? -size : size, size * breath)
            * Matrix3x2.CreateTranslation(place));
        var wing = Stage.Picture(_breed.Wing, _plumage);
        if (_breed.HasTwoWings)
        {
            brush.Part(wing, turn: 25 * wings);
            brush.Within(Matrix3x2.CreateScale(-1, 1)).Part(wing, turn: 25 * wings);
        }

        // Parts drawn later lie on top: paired wings go behind the body, a single wing in front of
        // it.
        brush.Part(Stage.Picture(_breed.Body, _plumage));
        if (!_breed.HasTwoWings)
            brush.Part(wing, turn: 20 * wings);
        brush.Part(Stage.Picture(isBlinking ? _breed.ShutEyes : _breed.Eyes), new(4 * Unit * aside, 0));
        if (sings)
            brush.Part(Stage.Picture(_breed.Song));
    }

    // a second layer is frosted and has a rim of its own
    private void DrawGlass(Brush brush)
    {
        var pane = Stage.Picture("creatures/bird-glass");
        // Two gleams in a row, the second starting 0.55 seconds after the first, once in each
        // _shimmerEvery seconds.
        var shimmer = Bump(Time % _shimmerEvery, 0.55f) + Bump(Time % _shimmerEvery - 0.55f, 0.55f);
        for (var i = 0; i < _glass.Length; i++)
        {
            if (_glass[i] == 0)
                continue;
            var place = Spot(_bird.Cells[i]);
            brush.Part(pane, place);
            brush.Part(pane, place, alpha: 0.35f + 0.6f * shimmer);
            // Mirrored and shrunk around its own cell's centre, so that it stays in place.
            if (_glass[i] > 1)
                brush.Within(Matrix3x2.CreateScale(-0.8f, 0.8f, place)).Part(pane, place, tint: Frost);
        }
    }

    /// <summary>
    /// The paths are built once, in the constructor, and not in every frame. A copy made by "with"
    /// under another name would keep the old paths. The "?" is filled with the plumage.
    /// </summary>
    private sealed record Breed(string Name, bool HasTwoWings)
    {
        public string Box { get; } = $"creatures/bird-{Name}-box";

        public string Body { get; } = $"creatures/bird-{Name}-?";

        public string Wing { get; } = $"creatures/bird-{Name}-wing-?";

        public string Eyes { get; } = $"creatures/bird-{Name}-eyes";

        public string ShutEyes { get; } = $"creatures/bird-{Name}-eyes-shut";

        public string Song { get; } = $"creatures/bird-{Name}-song";
    }
}
