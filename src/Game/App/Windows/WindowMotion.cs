using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Audio;

namespace Marrowbloom.Game.App.Windows;

/// <summary>
/// How a window comes and goes: the screen behind a popup darkens, the panel drops in and its parts swell in it, all
/// within 0.3 s. It leaves as a whole, with its dark layer. Full screens change through cream.
/// </summary>
public sealed class WindowMotion
{
    private const float Drop = 60;
    private const double PanelTime = 0.26;
    private const double SlideTime = 0.3;
    private const double PopTime = 0.2;
    private const double PopGap = 0.025;
    private const double LongestPops = 0.1;
    private const float PopFrom = 0.7f;

    private static readonly Colour Cream = Colour.Hex("#FFF6E0");
    private static readonly Colour Dusk = Colour.Hex("#41196E");

    private readonly Window _window;
    private readonly List<UiRect> _pops = [];
    private UiRect? _panel;
    private UiPlain? _backdrop;
    private (UiRect Part, Vector2 Away)? _drawer;

    internal WindowMotion(Window window) => _window = window;

    /// <summary>Darkens all below a popup; full screens have none.</summary>
    public float BackdropAlpha { get; set; } = 0.76f;

    /// <summary>A popup that takes another's place, or gives up its own, comes or goes without a motion.</summary>
    public bool IsSkipped { get; set; }

    /// <summary>Names what drops in as a whole.</summary>
    public void SetPanel(UiRect panel) => _panel = panel;

    /// <summary>Names what slides in from so far beyond an edge, and out again, in place of a panel.</summary>
    public void SetDrawer(UiRect drawer, Vector2 away) => _drawer = (drawer, away);

    /// <summary>Lets a part swell while the panel comes, in the order of these calls.</summary>
    public void AddPop(UiRect part) => _pops.Add(part);

    internal void Forget()
    {
        _pops.Clear();
        _panel = null;
    }

    internal void ComeIn()
    {
        _window.Object.StopTweens();
        _window.Object.Alpha = 1;
        if (_window.IsScreen)
        {
            var cream = Cover(Cream);
            cream.FadeTo(0, 0.22).OnEnd(cream.Destroy);
            return;
        }

        UIAudioController.Instance.PlayPopupSound();
        _backdrop ??= Cover(Dusk);
        _backdrop.SetSiblingIndex(0);
        _backdrop.Alpha = BackdropAlpha;
        if (IsSkipped)
            return;
        if (_drawer is var (drawer, away))
        {
            (drawer.Position, _backdrop.Alpha) = (drawer.Position + away, 0);
            drawer.MoveBy(-away, SlideTime).SetEase(Ease.OutCubic);
            _backdrop.FadeTo(BackdropAlpha, SlideTime);
            return;
        }

        _window.Object.Alpha = 0;
        _window.Object.FadeTo(1, 0.12).SetEase(Ease.OutQuad);
        if (_panel is not null)
        {
            var place = _panel.Position;
            _panel.Position = place + new Vector2(0, Drop);
            var scale = _panel.Scale;
            _panel.Scale *= 0.8f;
            _panel.MoveTo(place, PanelTime).SetEase(Ease.OutBack);
            _panel.ScaleTo(scale, PanelTime).SetEase(Ease.OutBack);
        }

        var gap = Math.Min(PopGap, LongestPops / Math.Max(1, _pops.Count));
        for (var i = 0; i < _pops.Count; i++)
        {
            _pops[i].Scale = new(PopFrom);
            _pops[i].ScaleTo(1, PopTime).SetEase(Ease.OutBack).SetDelay(gap * i);
        }
    }

    internal void GoOut()
    {
        if (_window.IsScreen)
        {
            _window.Object.FadeTo(0, 0.22);
            return;
        }

        if (IsSkipped)
        {
            _window.Object.Alpha = 0;
            return;
        }

        UIAudioController.Instance.PlayDespawnSound();
        if (_drawer is var (drawer, away))
        {
            drawer.MoveBy(away, SlideTime).SetEase(Ease.InOutSine);
            _backdrop?.FadeTo(0, SlideTime);
            return;
        }

        _window.Object.StopTweens();
        _window.Object.FadeTo(0, 0.16).SetEase(Ease.InQuad);
        _panel?.ScaleTo(_panel.Scale * 0.9f, 0.16).SetEase(Ease.InCubic);
    }

    private UiPlain Cover(Colour colour)
    {
        var cover = new UiPlain(_window.Object) { Tint = colour, CoversWindow = true };
        cover.Fill();
        return cover;
    }
}
