using System.Globalization;
using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.View;

// The figures of elements and the jelly: their moments wait until the blast that is seen has got to them.
public sealed partial class BoardView : IFigureStage
{
    private static readonly string[] EffectsOfAnyMove = ["Candy_Shine", "power_generate", "rocket-blast", "sparkel"];

    private readonly List<Moment> _moments = new(64);
    private readonly Dictionary<(string Name, int Number), string> _names = new(128);
    private readonly Dictionary<(string Name, int Number), Sprite?> _pictures = new(128);
    private readonly GameObject[] _homes = new GameObject[3];
    private GameObject _bright = null!;
    private DimLayer _dim = null!;
    private double _hitsShowIn;

    private enum Happened
    {
        Jelly,
        Appeared,
        Hit,
        Acted,
        Threw,
        Collected,
        Left,
    }

    void IBoardView.HitsShowIn(double seconds) => _hitsShowIn = seconds;

    void IBoardView.JellyCleared(BlockManager cell) => _moments.Add(new(TimeAt(cell), Happened.Jelly, null, cell));

    void IBoardView.JellyLaid(BlockManager cell)
    {
        _jelly.Show(cell);
        _shine.Shine(Grid.PlaceOf(cell));
    }

    void IBoardView.ElementAppeared(Element element)
    {
        var figure = AddFigure(element);
        figure.Holder.Put(figure.Place);
        figure.Holder.IsOn = false;
        Tell(Happened.Appeared, element);
    }

    void IBoardView.ElementHit(Element element, in Hit hit) =>
        _moments.Add(new(TimeAt(hit.Cell), Happened.Hit, element.Figure, hit.Cell) { Hit = hit });

    void IBoardView.ElementActed(Element element, int deed) => Tell(Happened.Acted, element, deed: deed);

    void IBoardView.ElementThrew(Element element, Throw thrown) => Tell(Happened.Threw, element, thrown);

    void IBoardView.ThrowLanded(Element from, Throw thrown, BlockManager cell)
    {
        if (thrown.LandEffect is { } effect)
            Play(Name(effect, (int)from.Colour), cell);
        if (thrown.LandSound is { } sound)
            HearFirst(sound);
    }

    bool IBoardView.ElementCollected(Element element, GoalKind goal)
    {
        Tell(Happened.Collected, element, goal);
        return element.Figure is not null;
    }

    void IBoardView.ElementLeft(Element element) => Tell(Happened.Left, element);

    void IBoardView.ElementFell(Element element, double seconds)
    {
        if (element.Figure is not { } figure)
            return;
        figure.Holder.Fall(figure.Place, seconds);
        Start(figure.Holder);
    }

    Sprite? IFigureStage.Picture(string name, int number)
    {
        if (!_pictures.TryGetValue((name, number), out var picture))
            _pictures[(name, number)] = picture = Host.Assets.Sprite(Name(name, number));
        return picture;
    }

    void IFigureStage.Play(string effect, Vector2 place, int number, double delay)
    {
        if (delay > 0)
            PlayLater(Name(effect, number), place, delay);
        else
            _effects.Play(this, Name(effect, number), Object.ToWorld(place));
    }

    void IFigureStage.Hear(string sound, int? most, double delay)
    {
        if (!IsAmongFirst(sound, most))
            return;
        if (delay > 0)
            HearLater(sound, delay);
        else
            Hear(sound);
    }

    void IFigureStage.Fly(Sprite? picture, Vector2 from, Vector2 to, double seconds, double delay, Curve? curve)
    {
        if (curve is null)
            _flights.Toss(picture, from, to, seconds, delay);
        else
            _flights.Follow(curve, picture, from, to, seconds, delay);
    }

    void IFigureStage.FlyInto(Figure figure, Sprite? picture, Vector2 from, Curve curve, double delay) =>
        _flights.Follow(curve, picture, from, figure.Place, curve.Seconds, delay, figure);

    void IFigureStage.FlyToGoal(Sprite? picture, Vector2 from, GoalKind goal, bool isPrecious)
    {
        if (isPrecious)
            _flights.SendHopping(picture, from, Goal(goal), goal);
        else
            _flights.Send(picture, from, Goal(goal), 0, goal);
    }

    Vector2? IFigureStage.TakeOff(Figure figure, GoalKind goal, double seconds)
    {
        figure.Holder.MoveBelow(_flights);
        After(seconds, () => Land(goal));
        return GoalSlot.Of(_level.Document).Any(slot => slot.Kind == goal) ? Goal(goal) : null;
    }

    void IFigureStage.Lift(Figure figure) => figure.Holder.MoveBelow(_bright);

    void IFigureStage.Dim(double seconds, Figure? bright)
    {
        _dim.Dim(seconds);
        bright?.Holder.MoveBelow(_bright);
    }

    void IFigureStage.Shake(float strength, double seconds) => Shake(strength, seconds);

    // PERF: an effect or a voice that is made when it is first played costs more than a whole frame may
    private void PrepareEffects()
    {
        const int few = 3;
        foreach (var name in EffectsOfAnyMove)
            _effects.Prepare(name, few);
        for (var colour = PieceColour.Blue; colour <= PieceColour.Pink; colour++)
        {
            if (!_level.Document.Colours.Fall(colour))
                continue;
            _effects.Prepare(Name("harvest-?", (int)colour), 1);
            _effects.Prepare(Name("harvest_great-?", (int)colour), 1);
        }

        foreach (var kind in _level.Elements.Kinds)
        {
            foreach (var (name, _) in kind.Effects)
                _effects.Prepare(name, Math.Clamp(_level.Elements.Count(kind), few, 3 * few));
            foreach (var sound in kind.IdleSounds)
                Host.Sound.Keep(sound);
        }

        if (CountJelly() > 0)
            _effects.Prepare("bubble-jelly", 2 * few);
    }

    private void PlayLater(string effect, Vector2 place, double delay) =>
        After(delay, () => _effects.Play(this, effect, Object.ToWorld(place)));

    private void HearLater(string sound, double delay) => After(delay, () => Hear(sound));

    private string Name(string name, int number)
    {
        if (!_names.TryGetValue((name, number), out var whole))
            _names[(name, number)] = whole =
                name.Replace("?", number.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
        return whole;
    }

    // a rider is drawn by the piece that carries it
    private Figure AddFigure(Element element)
    {
        var figure = element.Figure = element.MakeFigure();
        figure.Stage = this;
        figure.Holder = element.Form.Seat switch
        {
            Seat.Piece => Carry(element.Cell.Piece!),
            Seat.Rider => _pieces[element.Cell.Piece!],
            _ => new PieceObject(_homes[(int)element.Look.Layer]),
        };
        figure.Holder.Figure = figure;
        figure.Refresh();
        return figure;
    }

    private double TimeAt(BlockManager cell) => Math.Max(_reached[cell.Index], Host.Clock.Game + _hitsShowIn);

    // the rules don't wait until it has fallen all the way, and no moment overtakes an earlier one of its figure
    private void Tell(Happened what, Element element, object? detail = null, int deed = 0)
    {
        if (element.Figure is not { } figure)
            return;
        var time = TimeAt(element.Cell);
        if (what is Happened.Collected or Happened.Left && element.Look.IsPrecious)
            time = Math.Max(time, Host.Clock.Game + figure.Holder.FallLeft);
        foreach (var earlier in _moments)
        {
            if (earlier.Figure == figure)
                time = Math.Max(time, earlier.Time);
        }

        _moments.Add(new(time, what, figure, element.Cell) { Detail = detail, Deed = deed });
    }

    private void ShowMoments(double until)
    {
        for (var i = 0; i < _moments.Count; i++)
        {
            var moment = _moments[i];
            if (moment.Time > until)
                continue;
            _moments.RemoveAt(i--);
            if (moment.What == Happened.Jelly)
                ShowJelly(moment.Cell);
            else if (moment.Figure is { } figure)
                Show(figure, moment);
        }
    }

    private void Show(Figure figure, in Moment moment)
    {
        figure.Refresh();
        switch (moment.What)
        {
            case Happened.Appeared:
                figure.Holder.IsOn = true;
                figure.OnAppeared();
                break;
            case Happened.Hit: figure.OnHit(moment.Hit); break;
            case Happened.Acted: figure.OnActed(moment.Deed); break;
            case Happened.Threw: figure.OnThrew((Throw)moment.Detail!); break;
            case Happened.Collected: figure.OnCollected((GoalKind)moment.Detail!); break;
            case Happened.Left: Dismiss(figure, figure.OnLeft()); break;
        }

        // one that has left may still throw, but its holder may carry another by then
        if (figure.Holder is { IsAlive: true, IsOn: true } && figure.Holder.Figure == figure)
            Start(figure.Holder);
        if (figure.Element.Form.Seat == Seat.Cover)
            ShowBelow(figure.Element, moment.Cell);
    }

    private void Dismiss(Figure figure, float seconds)
    {
        var holder = figure.Holder;
        if (figure.Element.Form.Seat == Seat.Rider)
        {
            if (holder.Figure == figure)
                holder.Figure = null;
            return;
        }

        if (holder.Piece is { } piece)
            _pieces.Remove(piece);
        holder.IsGoing = true;
        holder.Make(seconds > 0 ? Gesture.Linger : Gesture.Pop, seconds);
    }

    private void ShowBelow(Element cover, BlockManager cell)
    {
        if (cell.Piece is null || !_pieces.TryGetValue(cell.Piece, out var thing))
            return;
        var wasCovered = thing.IsCaged || thing.IsHidden;
        SetCover(thing, cell);
        if (!wasCovered || !cell.IsOpen)
            return;
        thing.Make(cover.Look.ShowsPiece ? Gesture.Push : Gesture.Appear);
        Start(thing);
    }

    private void ShowJelly(BlockManager cell)
    {
        _jelly.Show(cell);
        Play("bubble-jelly", cell);
        HearFirst(cell.Jelly > 0 ? "JellyLow" : "JellyHigh");
    }

    private readonly record struct Moment(double Time, Happened What, Figure? Figure, BlockManager Cell)
    {
        public Hit Hit { get; init; }

        public object? Detail { get; init; }

        public int Deed { get; init; }
    }
}
