namespace Marrowbloom.Game.App.Frame.Layout;

/// <summary>The usual ways to tie a rectangle to its parent; see <see cref="LayoutRules.Tie"/>.</summary>
public enum AnchorPreset
{
    TopLeft,
    TopCenter,
    TopRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    BottomLeft,
    BottomCenter,
    BottomRight,
    TopStretch,
    CenterHorizontalStretch,
    BottomStretch,
    LeftStretch,
    RightStretch,
    CenterVerticleStretch,
    FullStretch,
}
