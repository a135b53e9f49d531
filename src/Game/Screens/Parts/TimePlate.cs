using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>The time that is left, on a dark plate with a clock.</summary>
public sealed class TimePlate : UiImage
{
    public const float Width = 230;

    public TimePlate(GameObject parent, Countdown countdown)
        : this(parent, () => countdown.Left, write: countdown.Write)
    {
    }

    public TimePlate(GameObject parent, Func<TimeSpan> left)
        : this(parent, left, write: null)
    {
    }

    private TimePlate(
        GameObject parent, Func<TimeSpan> left, string clock = "icons/event-clock",
        Func<TimeSpan, string>? write = null)
        : base(parent, "ui/progress-frame")
    {
        Size = new(Width, 56);
        new UiImage(this, clock) { Size = new(64) }.Place(At.Left, 16, 3);
        new CountdownText(this, left, Ink.Plain with { Size = 38, Colour = Ink.Cream }, new(160, 48), write)
            .Place(At.Middle, 20, 1);
    }

    /// <summary>A smaller one for the card of an offer.</summary>
    public static TimePlate OnOffer(GameObject parent, Func<TimeSpan> left) =>
        new(parent, left, "shop/clock") { Scale = new(0.82f) };
}
