using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Identity;
using Marrowbloom.Game.Screens.Forms;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Services.Local.Friends;

/// <summary>
/// The login on this computer: a name, typed or picked. Any other name than the one that the device has had switches
/// players, so the window says what that means and asks first.
/// </summary>
internal sealed class LocalLogin : StandInWindow, INamedWindow
{
    public const int LongestName = 20;

    private const float NameStep = 166;

    private readonly TextEntry _name = new(LongestName);
    private string? _chosen;

    public static string ScreenName => "LocalLogin";

    /// <summary>The accounts of this computer, the last used first.</summary>
    public IReadOnlyList<Person> Known { get; set; } = [];

    /// <summary>Hears once which name was chosen; none: cancelled.</summary>
    public Action<string?>? Ended { get; set; }

    /// <summary>Whether it asks the question before a switch.</summary>
    public bool IsAsking { get; set; }

    /// <summary>
    /// The name that this device's game is kept under; none before its first login. A device that has its player from
    /// the cloud knows the account alone, and not yet how it is called.
    /// </summary>
    private string? Present => SocialIdentity.IsKnown
        ? Known.FirstOrDefault(person => person.Id == SocialIdentity.MeId)?.Name ?? SocialIdentity.MeName
        : null;

    private bool HasName => _name.Text.Trim().Length > 0;

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtPlayWithFriends"));
        if (IsAsking)
        {
            sheet.About.Marlo("greeting", 220);
            sheet.Choices.Text(Texts.Get("txt_local_switch", Markup.Plain(Present ?? SocialIdentity.MeName)));
            sheet.Choices.Other("txtNo", () => Ask(isAsking: false));
            sheet.Choices.Main("txtYes", Finish);
            return;
        }

        var residents = sheet.About.Row(104, gap: 8);
        foreach (var resident in (string[])["snail", "bee", "hedgehog", "frog"])
            Motion.AddPop(new UiImage(residents, $"icons/avatar-{resident}") { Size = new(104) });
        sheet.About.Text(Texts.Get("txt_local_friends"), Ink.Plain);
        _ = new TextBox(sheet.Choices, _name, "txtYourName");
        if (Known.Count > 0)
        {
            var width = MathF.Min(Panel.ContentWidth, Known.Count * NameStep);
            _ = new LongList(sheet.Choices, new(width, 120), Known.Count, NameStep, AddKnown, isSideways: true);
        }

        var logIn = sheet.Choices.Main("txt_fb_login", LogIn);
        logIn.IsEnabled = HasName;
        _name.Changed.Connect(logIn, () => logIn.IsEnabled = HasName);
    }

    protected override void OnOpening()
    {
        base.OnOpening();
        _name.Text = Present ?? (Known.Count > 0 ? Known[0].Name : ProfilePreferences.GameUserName.Value);
    }

    protected override void OnShown()
    {
        base.OnShown();
        Listen(_name.Entered, LogIn);
        _name.Focus();
    }

    protected override void OnClosed() => Ended?.Invoke(_chosen);

    private void AddKnown(UiRect cell, int index)
    {
        var person = Known[index];
        var button =
            new GatedButton(cell, "ui/slot", new(NameStep - 8, 116), () => _name.Text = person.Name) { BlockTime = 0 };
        var avatar = UserAvatar.PictureOf(person.AvatarId) ?? "icons/person";
        new UiImage(button.Face, avatar) { Size = new(58) }.Place(At.Top, 0, -38);
        new UiText(button.Face, Markup.Plain(person.Name), Ink.Plain) { Size = new(138, 36), LeastSize = 10 }
            .Place(At.Bottom, 0, 31);
    }

    private void LogIn()
    {
        if (!HasName)
            return;
        if (Present is null || FriendsNetwork.KeyOf(Present) == FriendsNetwork.KeyOf(_name.Text))
            Finish();
        else
            Ask(isAsking: true);
    }

    private void Ask(bool isAsking)
    {
        IsAsking = isAsking;
        Rebuild();
    }

    private void Finish()
    {
        _chosen = _name.Text;
        Close();
    }
}
