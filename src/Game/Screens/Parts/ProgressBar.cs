using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>A bar that fills from the left.</summary>
public sealed class ProgressBar : UiImage
{
    private const float Rim = 10;
    private const float LeastFill = 28;

    private readonly UiImage _fill;

    public ProgressBar(GameObject parent, float width)
        : base(parent, "ui/progress-frame")
    {
        Size = new(width, Size.Y);
        _fill = new UiImage(this, "ui/progress-fill") { Anchor = At.Left, Pivot = At.Left, Position = new(Rim, 0) };
        Share = 0;
    }

    /// <summary>From 0 to 1.</summary>
    public float Share
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            _fill.Size = new(MathF.Max(LeastFill, (Size.X - 2 * Rim) * field), _fill.Size.Y);
            _fill.IsOn = field > 0;
        }
    }
}
