using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tutorials.Framework;

/// <summary>Explains one thing in a window. The tutorial that opened it goes on when it is closed.</summary>
public class HelpDiloguePopup : Window
{
    public const string ScreenName = "HelpDiloguePopup";

    /// <summary>What it says.</summary>
    public virtual string TextId { get; set; } = "txtHelpText";

    /// <summary>What it shows, each with its number.</summary>
    protected virtual IReadOnlyList<(string Picture, string? Count)> Pictures => [];

    protected override void Build(UiRect root)
    {
        var column = new Sheet(root, Texts.Get("txtHelp")).About;
        if (Pictures.Count > 0)
            _ = new RewardRow(column, Panel.ContentWidth, Pictures);
        column.Text(Texts.Get(TextId), mostHeight: 200);
        column.Main("txtContinue", Close);
    }
}
