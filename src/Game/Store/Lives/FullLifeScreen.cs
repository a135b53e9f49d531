using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Social.Picker;

namespace Marrowbloom.Game.Store.Lives;

/// <summary>Says that all lives are there, and leads to the friends. The map shows a word of its own instead.</summary>
internal sealed class FullLifeScreen : Window, INamedWindow
{
    public static string ScreenName => "Life-Full";

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtLives"));
        sheet.About.Marlo("cheering", 190);
        _ = new RewardRow(
            sheet.About, Panel.ContentWidth,
            [.. Enumerable.Repeat(("ui/heart-full", (string?)""), LifeController.MaxLivesCount)]);
        sheet.About.Text(Texts.Get("txt_full"), Ink.Heading);
        AddFriends(sheet.Choices, "txtAskLives", FacebookLives.ScreenName);
        AddFriends(sheet.Choices, "txtSendLives", FacebookSendLives.ScreenName);
        sheet.Choices.Main("txtGreat", Close);
    }

    private void AddFriends(SheetColumn column, string textId, string screenName) =>
        _ = new TextButton(column, ButtonLook.Blue, Texts.Get(textId), () => LeaveFor(screenName), new(430, 96));

    private void LeaveFor(string screenName) => Sharing.WhenConnected(() =>
    {
        Close();
        StackManager.Instance.SpawnUIScreen(screenName);
    });
}
