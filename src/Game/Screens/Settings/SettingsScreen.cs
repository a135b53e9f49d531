using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Settings;

/// <summary>Sound, music and language.</summary>
public sealed class SettingsScreen : Window
{
    protected override void Build(UiRect root)
    {
        var panel = new Panel(root, new(Panel.Width, 560), Texts.Get("txtSettings"));
        AddSwitch(panel, "txtSound", "ui/speaker", AudioManager.Instance.SoundStatus).Place(At.Top, 0, -172);
        AddSwitch(panel, "txtMusic", "ui/note", AudioManager.Instance.MusicStatus).Place(At.Top, 0, -306);
        new TextButton(panel, ButtonLook.Blue, Texts.Get("txtLanguage"), OnSelectLanguageButtonPressed, new(430, 104))
        { Icon = "icons/language" }.Place(At.Bottom, 0, Panel.MainButtonHeight);
    }

    private static UiImage AddSwitch(Panel panel, string textId, string icon, PlayerSwitch value)
    {
        var well = new UiImage(panel, "ui/well") { Size = new(Panel.ContentWidth, 120) };
        var picture = new UiImage(well, icon + "-on") { Size = new(84) }.Place(At.Left, 64);
        new Label(well, Texts.Get(textId), Ink.Heading, new(220, 80)) { Align = At.Left }
            .From(At.Left).Place(At.Left, 124);
        new Toggle(well, value, isOn => picture.Sprite = panel.Host.Assets.Sprite(icon + (isOn ? "-on" : "-off")))
            .Place(At.Right, -88);
        return well;
    }

    private static void OnSelectLanguageButtonPressed() => StackManager.Instance.SpawnUIScreen("SelectLanguage");
}
