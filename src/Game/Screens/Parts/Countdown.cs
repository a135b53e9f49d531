using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Text;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>Shows the time that is left, each second anew.</summary>
public sealed class Countdown : UiText
{
    private readonly Func<TimeSpan> _left;

    /// <param name="parent">What it stands on.</param>
    /// <param name="left">Tells the time that is left now.</param>
    /// <param name="style">How it is written.</param>
    /// <param name="size">The room that it has.</param>
    public Countdown(GameObject parent, Func<TimeSpan> left, TextStyle style, Vector2 size)
        : base(parent, Numbers.Time(left()), style)
    {
        _left = left;
        Size = size;
        LeastSize = Ink.LeastSize;
        Every(0.25, 0.25, () => Text = Numbers.Time(_left()));
    }
}
