using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Sync;

/// <summary>
/// Draws the cloud's <see cref="SyncSigns"/> above all windows: the waiting overlay and the sync's icon.
/// </summary>
public sealed class SyncDisplay(SyncSigns signs) : Component
{
    // most answers come sooner: an overlay that only flashed would look like a fault
    private const double OverlayDelay = 0.25;
    private const float IconSize = 72;

    private UiCanvas? _canvas;
    private UiRect? _overlay;
    private UiRect? _icon;
    private SyncIcon _shown;

    private UiCanvas Canvas => _canvas ??= new UiCanvas(Object, "Sync") { Layer = Layer.Loading };

    /// <summary>A cloud in which two arrows go round.</summary>
    public static UiImage AddBusyCloud(GameObject parent, float size)
    {
        var cloud = new UiImage(parent, "ui/sync") { Size = new(size) };
        new UiImage(cloud, "ui/sync-arrows") { Size = new(size * 0.42f) }.Place(At.Middle, 0, -size * 0.06f)
            .TurnBy(-360, 1.2).SetEase(Ease.Linear).SetLoops(-1);
        return cloud;
    }

    protected override void OnShow() => Listen(signs.Changed, Follow);

    private static void FadeAway(UiRect? part)
    {
        part?.StopTweens();
        part?.FadeTo(0, 0.16).OnEnd(part.Destroy);
    }

    private void Follow()
    {
        if (signs.IsOverlayUp != _overlay is not null)
        {
            FadeAway(_overlay);
            _overlay = signs.IsOverlayUp ? AddOverlay() : null;
        }

        if (signs.Icon == _shown)
            return;
        _shown = signs.Icon;
        FadeAway(_icon);
        _icon = _shown == SyncIcon.None ? null : AddIcon();
    }

    private UiRect AddOverlay()
    {
        var overlay = new UiRect(Canvas, "CommonSync") { Alpha = 0 };
        overlay.Fill();
        new UiPlain(overlay) { Tint = Ink.Night.WithAlpha(0.76f), CoversWindow = true }.Fill();
        AddBusyCloud(overlay, 200).Place(At.Middle, 0, 50);
        var plate = new UiImage(overlay, "ui/progress-frame") { Size = new(380, 80) }.Place(At.Middle, 0, -70);
        _ = new Label(plate, Texts.Get("txtLoading"), Ink.Heading with { Colour = Ink.Cream }, new(330, 60));
        overlay.FadeTo(1, 0.2).SetDelay(OverlayDelay);
        return overlay;
    }

    private UiImage AddIcon()
    {
        var icon = _shown == SyncIcon.Running
            ? AddBusyCloud(Canvas, IconSize)
            : new UiImage(Canvas, _shown == SyncIcon.Success ? "ui/sync-done" : "ui/sync-failed");
        icon.Size = new(IconSize);
        icon.Place(At.BottomLeft, IconSize * 0.6f, IconSize * 0.5f).Scale = new(0.4f);
        icon.ScaleTo(1, 0.25).SetEase(Ease.OutBack);
        return icon;
    }
}
