using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Input;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Identity;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.Screens;

public sealed class SelectAvatarTests
{
    private readonly GameHost _host = new();

    [Fact]
    public void Picture_and_name_are_kept_by_saving_alone()
    {
        GameStart.Prepare(_host);
        ProfilePreferences.AvatarId.Value = UserAvatar.All[0].AvatarId;
        StackManager.Instance.SpawnUIScreen("Settings");
        _host.Run(1);

        Edit("You", "Bud", UserAvatar.All[3]);
        _host.TapPicture("ui/round-close");
        _host.Run(1);
        Assert.Equal((false, UserAvatar.All[0].AvatarId), (UserProfile.HasName, ProfilePreferences.AvatarId.Value));

        Edit("You", "   ", UserAvatar.All[0]);
        Save();
        Assert.False(UserProfile.HasName || UserProfile.IsIdentityChosen);

        Edit("You", "<size=99>Buddy the Great", UserAvatar.All[3]);
        Save();
        Assert.Equal(("<size=99>Buddy t", UserAvatar.All[3].AvatarId), (UserProfile.GetUserName(), ProfilePreferences.AvatarId.Value));
        Assert.True(UserProfile.IsIdentityChosen);
        Assert.Empty(LayoutCheck.Faults(StackManager.Instance.PeekScreen()!.Object));
    }

    [Fact]
    public void The_first_letter_replaces_a_suggested_name_but_no_chosen_one_and_Enter_saves()
    {
        GameStart.Prepare(_host);
        foreach (var (shown, typed, kept) in new[] { ("You", "Anna\n", "Anna"), ("Anna", "bel\n", "Annabel") })
        {
            var window = StackManager.Instance.SpawnUIScreen("UserAvatarSelection")!;
            _host.Run(1);
            _host.TapText(shown);
            _host.Type(typed);
            Assert.Equal((kept, false), (UserProfile.GetUserName(), window.IsOpen));
            _host.Run(1);
        }
    }

    [Fact]
    public void Typing_goes_on_when_the_window_changes_its_size()
    {
        GameStart.Prepare(_host);
        StackManager.Instance.SpawnUIScreen("UserAvatarSelection");
        _host.Run(1);
        _host.TapText("You");
        _host.Type("Aa");
        _host.Input.Edit(EditKey.Left);
        _host.Step();
        _host.Resize(1920, 1080);
        _host.Type("nn\n");
        Assert.Equal("Anna", UserProfile.GetUserName());
    }

    [Fact]
    public void A_player_without_a_name_is_offered_their_id_which_makes_no_name()
    {
        GameStart.Prepare(_host);
        (Constants.IsAgeAbove13, UserProfile.UniqueId) = (true, "local:0f8fad5b-d9cb-469f-a165-70867728950e");
        StackManager.Instance.SpawnUIScreen("UserAvatarSelection");
        _host.Run(1);
        Assert.True(_host.Says("a165-70867728950e"));
        Save();
        Assert.False(UserProfile.HasName);
    }

    private void Edit(string shown, string name, AvatarImages avatar)
    {
        _host.TapText(shown);
        _host.Run(1);
        _host.TapText(shown);
        _host.Type(new string('\b', 16) + name);
        if (avatar.AvatarId != ProfilePreferences.AvatarId.Value)
            _host.TapPicture(avatar.AvatarImage);
        _host.Run(1);
    }

    private void Save()
    {
        _host.TapText("Save");
        _host.Run(1);
    }
}
