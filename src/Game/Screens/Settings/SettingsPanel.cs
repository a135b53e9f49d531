using System.Numerics;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Help;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Settings;

/// <summary>
/// The gear in a screen's top right corner: it folds out the buttons for settings, help and the way out.
/// </summary>
internal sealed class SettingsPanel : UiRect
{
    private const double FoldTime = 0.35;
    private const float Width = 78;
    private const float Gap = 90;

    private static readonly Vector2 Folded = new(102, 108);

    private readonly UiImage _backing;
    private readonly UiRect _settingContent;
    private readonly TapArea _around;
    private bool _isPanelOpen;

    public SettingsPanel(GameObject parent, Action exit)
        : base(parent)
    {
        Fill();
        _around = Add<TapArea>();
        _around.IsTappable = false;
        _around.Clicked.Connect(this, ToggleSettingsPanel);
        _settingContent = new UiRect(this, "SettingContent") { IsOn = false }.Place(At.TopRight, -56, -52);
        _backing = new UiImage(this, "ui/bar") { Size = Folded, IsOn = false }.From(At.Top).Place(At.TopRight, -56, -2);
        _backing.SetSiblingIndex(0);
        AddButton("ui/sliders", () =>
        {
            if (FoldsForSettings)
                DeactivateSettingsPanel();
            StackManager.Instance.SpawnUIScreen<SettingsScreen>();
        });
        AddButton("", () => StackManager.Instance.SpawnUIScreen<HelpScreen>());
        AddButton("icons/quit", () =>
        {
            DeactivateSettingsPanel();
            exit();
        });
        new RoundButton(this, "ui/round-settings", Width, ToggleSettingsPanel) { Delay = 0, BlockTime = 0 }
            .Place(At.TopRight, -56, -52);
    }

    /// <summary>Asked before it folds out.</summary>
    public Func<bool> MayOpen { get; init; } = () => true;

    /// <summary>Whether it folds in when the settings open.</summary>
    public bool FoldsForSettings { get; init; }

    /// <summary>It begins to fold out (true) or in.</summary>
    public Signal<bool> Toggled { get; } = new();

    /// <returns>Whether it was open.</returns>
    public bool DeactivateSettingsPanel()
    {
        if (!_isPanelOpen)
            return false;
        Fold(isOut: false);
        After(FoldTime, DisableSettingsContent, nameof(DisableSettingsContent));
        return true;
    }

    private void AddButton(string icon, Action action)
    {
        var button = new RoundButton(_settingContent, "ui/round-plain", Width, action, icon);
        if (icon.Length == 0)
            _ = new UiText(button.Face, "?", Ink.Count with { Size = 56 }) { Size = new(Width), Position = new(0, 2) };
    }

    private void ToggleSettingsPanel()
    {
        if (_isPanelOpen)
            DeactivateSettingsPanel();
        else if (MayOpen())
            ActivateSettingsPanel();
        InputController.DisableInputForDelay(0.6);
    }

    private void ActivateSettingsPanel()
    {
        _around.IsTappable = true;
        Cancel(nameof(DisableSettingsContent));
        _settingContent.IsOn = _backing.IsOn = true;
        Fold(isOut: true);
    }

    private void DisableSettingsContent()
    {
        _settingContent.IsOn = _backing.IsOn = false;
        _around.IsTappable = false;
    }

    private void Fold(bool isOut)
    {
        _isPanelOpen = isOut;
        Toggled.Emit(isOut);
        var place = 0;
        foreach (var button in _settingContent.Children)
        {
            place++;
            button.MoveYTo(isOut ? -Gap * place : 0, FoldTime).SetEase(isOut ? Ease.OutBack : Ease.InCubic);
            button.FadeTo(isOut ? 1 : 0, FoldTime);
        }

        _backing.SizeTo(Folded + new Vector2(0, isOut ? Gap * place : 0), FoldTime)
            .SetEase(isOut ? Ease.OutBack : Ease.InCubic);
    }
}
