using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tutorials.Framework;

/// <summary>Explains one thing in a window. The tutorial that opened it goes on when it is closed.</summary>
public class HelpDiloguePopup : Window
{
    public const string ScreenName = "HelpDiloguePopup";

    private const float RowHeight = 150;

    /// <summary>What it says.</summary>
    public virtual string TextId { get; set; } = "txtHelpText";

    /// <summary>What it shows, each with its number.</summary>
    protected virtual IReadOnlyList<(string Picture, string? Count)> Pictures => [];

    protected override void Build(UiRect root)
    {
        var row = Pictures.Count > 0 ? RowHeight : 0;
        var panel = new Panel(root, new(Panel.Width, 470 + row), Texts.Get("txtHelp"));
        if (row > 0)
            new RewardRow(panel, Panel.ContentWidth, Pictures).Place(At.Top, 0, -Panel.ContentTop - RowHeight / 2);
        new Label(panel, Texts.Get(TextId), Ink.Message, new(Panel.ContentWidth, 180), isLong: true)
            .Place(At.Top, 0, -Panel.ContentTop - row - 96);
        new TextButton(panel, ButtonLook.Green, Texts.Get("txtContinue"), Close, TextButton.Main)
            .Place(At.Bottom, 0, Panel.MainButtonHeight);
    }
}
