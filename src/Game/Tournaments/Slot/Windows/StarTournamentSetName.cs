using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Forms;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Slot.Windows;

/// <summary>Asks for the name that the other players of the slot see.</summary>
public sealed class StarTournamentSetName : Window, INamedWindow
{
    private readonly TextEntry _name = new(mostLetters: 16);

    public static string ScreenName => "StarTournamentSetName";

    private bool IsLongEnough => _name.Text.Trim().Length >= 2;

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtYourName"));
        sheet.About.Shining(SlotKind.Star.Badge, 150);
        _ = new TextBox(sheet.About, _name, "txtYourName");
        var send = sheet.About.Main("txtSend", OnSendPressed);
        send.IsEnabled = IsLongEnough;
        _name.Changed.Connect(send, () => send.IsEnabled = IsLongEnough);
    }

    private void OnSendPressed()
    {
        ProfilePreferences.GameUserName.Value = _name.Text;
        UserProfile.OnDataChanged.Emit();
        Close();
    }
}
