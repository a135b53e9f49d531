using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.App;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>
/// Shows the time that is left. It is written anew only when the second changes, and not at all while hidden.
/// </summary>
public sealed class CountdownText : UiText
{
    private readonly Func<TimeSpan> _left;
    private readonly Func<TimeSpan, string> _write;
    private long _seconds = -1;

    public CountdownText(GameObject parent, Countdown countdown, TextStyle style, Vector2 size)
        : this(parent, () => countdown.Left, style, size, countdown.Write)
    {
    }

    /// <param name="parent">What it stands on.</param>
    /// <param name="left">Tells the time that is left now.</param>
    /// <param name="style">How it is written.</param>
    /// <param name="size">The room that it has.</param>
    /// <param name="write">Makes the text; none: <see cref="Numbers.Clock"/>.</param>
    public CountdownText(
        GameObject parent, Func<TimeSpan> left, TextStyle style, Vector2 size, Func<TimeSpan, string>? write = null)
        : base(parent, "", style)
    {
        (_left, _write) = (left, write ?? Numbers.Clock);
        Size = size;
        LeastSize = MathF.Min(Ink.LeastSize, style.Size * 0.75f);
        Show();
        Add(new Watcher(Show));
    }

    private void Show()
    {
        var seconds = Math.Max(0, (long)_left().TotalSeconds);
        if (seconds == _seconds)
            return;
        _seconds = seconds;
        Text = _write(TimeSpan.FromSeconds(seconds));
    }
}
