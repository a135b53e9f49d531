using System.Numerics;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;

namespace Marrowbloom.Game.Spare.Parts;

/// <summary>Shows a hand or an effect only while a certain window is on top.</summary>
/// <param name="container">What is shown.</param>
/// <param name="popupToCheck">The window's name; none: the map's.</param>
/// <param name="isContainsCheck">A name that holds the other one counts, too.</param>
internal sealed class BoostHandHide(
    GameObject container, string? popupToCheck = null, bool isContainsCheck = false) : Component
{
    private readonly string _window = popupToCheck ?? EpisodeScreen.ScreenName;

    protected override void OnShow() => Listen(StackManager.Instance.OnScreenStatusUpdatedEvent, _ =>
    {
        if (StackManager.Instance.PeekScreen() is { } top)
            container.Scale = Fits(top.Name) ? Vector2.One : Vector2.Zero;
    });

    protected override void OnHide() => container.Scale = Vector2.Zero;

    private bool Fits(string name) => name == _window || (isContainsCheck
        && (name.Contains(_window, StringComparison.Ordinal) || _window.Contains(name, StringComparison.Ordinal)));
}
