using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Audio;

namespace Marrowbloom.Game.App.Windows;

/// <summary>
/// How a window comes and goes: the screen behind a popup darkens, the panel drops in, then its parts pop up one after
/// the other. Full screens change through cream.
/// </summary>
public sealed class WindowMotion
{
    private const float Drop = 60;
    private const double PanelTime = 0.32;
    private const double PopTime = 0.24;
    private const double PopGap = 0.05;
    private const double LongestPops = 0.4;

    private static readonly Colour Cream = Colour.Hex("#FFF6E0");
    private static readonly Colour Dusk = Colour.Hex("#41196E");

    private readonly Window _window;
    private readonly List<UiRect> _pops = [];
    private UiRect? _panel;
    private UiPlain? _backdrop;

    internal WindowMotion(Window window) => _window = window;

    /// <summary>Darkens all below a popup; full screens have none.</summary>
    public float BackdropAlpha { get; set; } = 0.76f;

    /// <summary>Names what drops in as a whole.</summary>
    public void SetPanel(UiRect panel) => _panel = panel;

    /// <summary>Lets a part pop up after the panel has come, in the order of these calls.</summary>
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
        _backdrop.Alpha = 0;
        _backdrop.FadeTo(BackdropAlpha, 0.16).SetEase(Ease.Linear);
        if (_panel is not null)
        {
            var place = _panel.Position;
            _panel.Position = place + new Vector2(0, Drop);
            _panel.Scale = new(0.8f);
            _panel.Alpha = 0;
            _panel.FadeTo(1, 0.1);
            _panel.MoveTo(place, PanelTime).SetEase(Ease.OutBack);
            _panel.ScaleTo(1, PanelTime).SetEase(Ease.OutBack);
        }

        var gap = Math.Min(PopGap, LongestPops / Math.Max(1, _pops.Count));
        for (var i = 0; i < _pops.Count; i++)
        {
            _pops[i].Scale = new(0.01f); // a tap finds nothing yet
            _pops[i].ScaleTo(1, PopTime).SetEase(Ease.OutBack).SetDelay(PanelTime * 0.6 + gap * i);
        }
    }

    internal void GoOut()
    {
        if (_window.IsScreen)
        {
            _window.Object.FadeTo(0, 0.22);
            return;
        }

        UIAudioController.Instance.PlayDespawnSound();
        _backdrop?.FadeTo(0, 0.16).SetEase(Ease.Linear);
        _panel?.ScaleTo(0.9f, 0.16).SetEase(Ease.InCubic);
        _panel?.FadeTo(0, 0.16).SetEase(Ease.InCubic);
    }

    private UiPlain Cover(Colour colour)
    {
        var cover = new UiPlain(_window.Object) { Tint = colour };
        cover.Fill();
        return cover;
    }
}
