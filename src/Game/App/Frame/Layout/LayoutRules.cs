using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;

namespace Marrowbloom.Game.App.Frame.Layout;

/// <summary>Ways to fit a rectangle to the picture's shape, for a <see cref="ByOrientation{T}"/> to apply.</summary>
public static class LayoutRules
{
    /// <summary>From the top right corner of the screen, on any picture.</summary>
    public static readonly Vector2 ClosedSidePanel = new(30, -150);

    private const float ReferenceHeight = 1136;
    private const float BackgroundSide = 1024;

    private static readonly Vector2 BaseScreen = new(640, 960);

    /// <summary>Sets anchors and pivot.</summary>
    public static void Tie(UiRect rect, AnchorPreset preset)
    {
        (rect.AnchorMin, rect.AnchorMax) = preset switch
        {
            AnchorPreset.TopLeft => (At.TopLeft, At.TopLeft),
            AnchorPreset.TopCenter => (At.Top, At.Top),
            AnchorPreset.TopRight => (At.TopRight, At.TopRight),
            AnchorPreset.MiddleLeft => (At.Left, At.Left),
            AnchorPreset.MiddleCenter => (At.Middle, At.Middle),
            AnchorPreset.MiddleRight => (At.Right, At.Right),
            AnchorPreset.BottomLeft => (At.BottomLeft, At.BottomLeft),
            AnchorPreset.BottomCenter => (At.Bottom, At.Bottom),
            AnchorPreset.BottomRight => (At.BottomRight, At.BottomRight),
            AnchorPreset.TopStretch => (At.TopLeft, At.TopRight),
            AnchorPreset.CenterHorizontalStretch => (At.Left, At.Right),
            AnchorPreset.BottomStretch => (At.BottomLeft, At.BottomRight),
            AnchorPreset.LeftStretch => (At.BottomLeft, At.TopLeft),
            AnchorPreset.RightStretch => (At.BottomRight, At.TopRight),
            AnchorPreset.CenterVerticleStretch => (At.Bottom, At.Top),
            _ => (At.BottomLeft, At.TopRight),
        };
        rect.Pivot = (rect.AnchorMin + rect.AnchorMax) / 2;
    }

    /// <summary>Scales a rectangle, and lets a scaled one reach far beyond its anchors so that no edge shows.</summary>
    public static void Stretch(UiRect rect, Vector2 scale)
    {
        var pixels = rect.Host.View.Picture.Size;
        var reach = scale == Vector2.One ? Vector2.Zero : new(scale.Y * pixels.Y, scale.X * pixels.X);
        rect.Scale = scale;
        SetOffsets(rect, new(-reach, reach));
    }

    /// <summary>Grows a rectangle of an upright layout, and its way from its anchors, with a wide picture.</summary>
    /// <param name="rect">The rectangle.</param>
    /// <param name="upright">Its <see cref="Offsets"/> on an upright picture.</param>
    /// <param name="isLevelButton">A level's button has a size of its own.</param>
    public static void Offset(UiRect rect, Box upright, bool isLevelButton = false)
    {
        var view = rect.Host.View;
        var scale = view.IsPortrait ? 1 : MathF.Floor(Aspect(view) * ReferenceHeight) / ReferenceHeight;
        rect.Scale = new(scale);
        SetOffsets(rect, new(upright.Least * scale, upright.Most * scale));
        if (isLevelButton)
            rect.Size = view.IsPortrait ? new(99, 107) : new(110, 117);
    }

    /// <summary>From the lower anchor to the bottom left corner, and from the upper one to the top right.</summary>
    public static Box Offsets(UiRect rect) =>
        new(rect.Position - rect.Delta * rect.Pivot, rect.Position + rect.Delta * (Vector2.One - rect.Pivot));

    /// <summary>Keeps the map's side panel in its place.</summary>
    /// <param name="panel">The panel, which gets the component.</param>
    /// <param name="open">Where it stands with the page that is open; none: it is closed.</param>
    public static void SidePanelPlace(UiRect panel, (Vector2 Portrait, Vector2 Landscape)? open)
    {
        var (portrait, landscape) = open ?? (ClosedSidePanel, ClosedSidePanel);
        panel.Add(new ByOrientation<Vector2>(portrait, landscape, place => panel.Position = place));
    }

    /// <summary>
    /// Stands a background on the foot of its parent; on a wide picture it spans the width, sunk a bit.
    /// </summary>
    public static void Background(UiRect rect)
    {
        var view = rect.Host.View;
        var size = rect.Size;
        Tie(rect, view.IsPortrait ? AnchorPreset.BottomCenter : AnchorPreset.BottomStretch);
        rect.Position = new(0, view.IsPortrait ? 0 : -180);
        rect.Delta = view.IsPortrait ? size : new(0, MathF.Floor(Aspect(view) * BackgroundSide));
    }

    /// <summary>Makes a square background a little larger than the long side of its parent.</summary>
    public static void LevelBackground(UiRect rect)
    {
        var parent = ((UiRect)rect.Parent!).Size;
        rect.Size = new(MathF.Floor(rect.Host.View.IsPortrait ? parent.Y : parent.X) + 10);
    }

    /// <summary>The size to lay out for: 640 by 960, and as much higher as the picture is taller than that.</summary>
    public static Vector2 AutoScale(GameView view) =>
        BaseScreen with { Y = MathF.Max(BaseScreen.Y, BaseScreen.X / Aspect(view)) };

    private static float Aspect(GameView view) => view.Picture.Size.X / view.Picture.Size.Y;

    private static void SetOffsets(UiRect rect, Box offsets)
    {
        rect.Delta = offsets.Size;
        rect.Position = offsets.Least + offsets.Size * rect.Pivot;
    }
}
