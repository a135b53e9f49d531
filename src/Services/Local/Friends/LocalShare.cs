using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside.Social;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Services.Local.Friends;

/// <summary>Shows a post as friends would see it, and says that it goes nowhere.</summary>
internal sealed class LocalShare : StandInWindow, INamedWindow
{
    private bool _isShared;

    public static string ScreenName => "LocalShare";

    public Post Post { get; set; } = new("", "", "", "");

    public Sprite? Picture { get; set; }

    /// <summary>Hears once whether the player has shared.</summary>
    public Action<bool>? Ended { get; set; }

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtShare"));
        if (Picture is not null)
            _ = new UiImage(sheet.About.Well(282)) { Sprite = Picture, Size = new(480, 252) };
        sheet.About.Text(Markup.Plain(Post.Title), Ink.Heading with { Cut = Cut.Title }, mostHeight: 100);
        sheet.About.Text(Markup.Plain(Post.Message), Ink.Plain, mostHeight: 170);
        sheet.Choices.Text(Texts.Get("txt_local_share"), Ink.Plain with { Colour = Ink.Grey }, mostHeight: 90);
        sheet.Choices.Other("txtCancel", Close);
        sheet.Choices.Main("txtShare", () =>
        {
            _isShared = true;
            Close();
        });
    }

    protected override void OnClosed() => Ended?.Invoke(_isShared);
}
