using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.App;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Map;

/// <summary>
/// A button at the map's side: a badge over a plate with a countdown or a word, and a rank at its shoulder.
/// </summary>
public sealed class EventButton : GatedButton
{
    /// <summary>The room that one needs among others.</summary>
    public static readonly Vector2 Cell = new(110, 132);

    // seconds for which each stands on a plate that has both
    private const double TimeTurn = 4;
    private const double WordTurn = 2;

    // the clock's eight figures, so that they can be high enough to read on a small screen
    private const float Narrow = 0.8f;

    private static readonly Vector2 Writing = new(88, 30);
    private static readonly TextStyle Clock = Ink.Plain with { Size = 34, Colour = Ink.Cream };
    private static readonly TextStyle Style = Ink.Plain with { Size = 26, Colour = Ink.Cream };

    private readonly UiImage _plate;
    private readonly UiText? _word;

    /// <summary>With the time that is left; a word takes turns with it.</summary>
    public EventButton(GameObject parent, string picture, Countdown countdown, Action action, string word = "")
        : this(parent, picture, action, word)
    {
        _plate.IsOn = true;
        var time = new CountdownText(_plate, countdown, Clock, new(92 / Narrow, 34))
        {
            LeastSize = 16,
            Scale = new(Narrow, 1),
        };
        if (_word is null)
            return;
        var madeAt = Host.Clock.Game;
        Add(new Watcher(() =>
        {
            _word.IsOn = (Host.Clock.Game - madeAt) % (WordTurn + TimeTurn) < WordTurn;
            time.IsOn = !_word.IsOn;
        }));
    }

    /// <summary>With a word, or without a plate.</summary>
    public EventButton(GameObject parent, string picture, Action action, string word = "")
        : base(parent, "", new(Cell.X - 4, Cell.Y - 8), action)
    {
        // on the bare map a badge would look like a part of the garden
        var disc = new UiImage(Face, "ui/round-plain") { Size = new(96, 102) }.Place(At.Top, 0, -50);
        Badge = new UiImage(disc, picture) { Size = new(78), Position = new(0, 5) };
        _plate = new UiImage(Face, "ui/progress-frame") { Size = new(Size.X, 34), IsOn = word.Length > 0 };
        _plate.Place(At.Bottom, 0, 19);
        if (word.Length > 0)
            _word = new UiText(_plate, word, Style) { Size = Writing, LeastSize = 12 };
    }

    /// <summary>The picture, to which things may fly.</summary>
    public UiImage Badge { get; }

    /// <summary>Shows the player's rank from now on, while it is above 0.</summary>
    public EventButton WithRank(Func<int> rank)
    {
        CountBadge.AddTo(Badge, rank, mark: "#").Place(At.TopRight, -6, -10);
        return this;
    }

    /// <summary>Shows the player's points across the badge's foot from now on.</summary>
    public EventButton WithScore(Func<int> score)
    {
        var text = new UiText(Face, "", Ink.Rimmed(28, 3.5f, Ink.Plum)) { Size = Writing, LeastSize = 14 };
        text.Place(At.Bottom, 0, 48);
        var shown = -1;
        Add(new Watcher(() =>
        {
            if (score() != shown)
                text.Text = Numbers.Narrow(shown = score());
        }));
        return this;
    }
}
