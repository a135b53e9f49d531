using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.App.Frame.Layout;

/// <summary>
/// Keeps something laid out that is not built anew when the picture turns: while its object shows, it applies one value
/// upright and another one wide. What stands in a window needs none, as <c>Build</c> runs again.
/// </summary>
/// <param name="portrait">The value for an upright picture.</param>
/// <param name="landscape">The value for a wide one.</param>
/// <param name="apply">
/// Sets it: a place, a size, an <see cref="AnchorPreset"/>, one of the <see cref="LayoutRules"/>.
/// </param>
public sealed class ByOrientation<T>(T portrait, T landscape, Action<T> apply) : Component
{
    public T Portrait { get; set; } = portrait;

    public T Landscape { get; set; } = landscape;

    /// <summary>Seconds from a change of the picture until the value follows.</summary>
    public double Delay { get; init; }

    /// <summary>Seconds from showing until the first value is applied.</summary>
    public double FirstDelay { get; init; }

    /// <summary>Applies the value for the picture as it stands now.</summary>
    public void Apply() =>
        apply(OrientationDetector.CurrentOrientation == Orientation.Portrait ? Portrait : Landscape);

    protected override void OnShow()
    {
        Listen(Host.View.Changed, () => ApplyAfter(Delay));
        ApplyAfter(FirstDelay);
    }

    protected override void OnHide() => Cancel(nameof(Apply));

    private void ApplyAfter(double seconds)
    {
        if (seconds > 0)
            After(seconds, Apply, nameof(Apply));
        else
            Apply();
    }
}
