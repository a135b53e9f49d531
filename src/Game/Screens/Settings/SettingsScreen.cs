using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Avatar;
using Marrowbloom.Game.Screens.Languages;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Settings;

/// <summary>The player's picture and name, sound, music and language.</summary>
public sealed class SettingsScreen : Window
{
    public const string ScreenName = "Settings";

    protected override void Build(UiRect root)
    {
        var panel = new Panel(root, new(Panel.Width, 694), Texts.Get("txtSettings"));
        var added = new UiColumn(panel, "Added") { Gap = 8 }.From(At.Top).Place(At.Top, 0, -494);
        foreach (var row in WindowPlaces.Instance.SettingsRows.Shown())
            row.Build(added);
        SheetPlaces.Follow(added, [.. WindowPlaces.Instance.SettingsRows]);
        panel.Size += new Vector2(0, added.Size.Y);
        AddAvatar(panel).Place(At.Top, 0, -166);
        new SwitchRow(panel, "txtSound", "ui/speaker", AudioManager.Instance.SoundStatus).Place(At.Top, 0, -294);
        new SwitchRow(panel, "txtMusic", "ui/note", AudioManager.Instance.MusicStatus).Place(At.Top, 0, -422);
        new TextButton(panel, ButtonLook.Blue, Texts.Get("txtLanguage"), OnSelectLanguageButtonPressed, new(430, 104))
        { Icon = "icons/language" }.Place(At.Bottom, 0, 134);
        new Label(panel, "V " + UserProfile.AppVersion, Ink.Plain, new(200, 40)).Place(At.Bottom, 0, 52);
    }

    protected override void OnShown() => Listen(UserProfile.OnDataChanged, Rebuild);

    private static GatedButton AddAvatar(Panel panel)
    {
        var row = new GatedButton(panel, "ui/slot", new(Panel.ContentWidth, 120), OnAvatarButtonPressed);
        new PlayerPicture(row.Face, 84).Place(At.Left, 64, 3);
        new Label(row.Face, Markup.Plain(UserProfile.GetUserName()), Ink.Heading, new(280, 80)) { Align = At.Left }
            .From(At.Left).Place(At.Left, 124, 3);
        new UiImage(row.Face, "icons/edit") { Size = new(64) }.Place(At.Right, -60, 3);
        return row;
    }

    private static void OnAvatarButtonPressed() => StackManager.Instance.SpawnUIScreen(SelectAvatar.ScreenName);

    private static void OnSelectLanguageButtonPressed() => StackManager.Instance.SpawnUIScreen(SelectLanguage.ScreenName);
}
