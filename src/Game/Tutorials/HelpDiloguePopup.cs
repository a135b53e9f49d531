using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Loading;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tutorials;

/// <summary>Explains one thing in a window. The tutorial that opened it goes on when it is closed.</summary>
public class HelpDiloguePopup : Window, INamedWindow
{
    public static string ScreenName => "HelpDiloguePopup";

    /// <summary>What it says.</summary>
    public virtual string TextId { get; set; } = "txtHelpText";

    /// <summary>
    /// The level on which a tutorial has lit cells. Then the window darkens nothing, and Marlo says it from his usual
    /// place, where he hides none of them.
    /// </summary>
    internal ITutorialStage? Beside { get; set; }

    /// <summary>What it shows, each with its number.</summary>
    protected virtual IReadOnlyList<(string Picture, string? Count)> Pictures => [];

    protected override void Build(UiRect root)
    {
        if (Beside is { } stage)
        {
            _ = new HelpBox(root, stage.Shape, new TutorialStep(TextId), Close);
            return;
        }

        var column = new Sheet(root, Texts.Get("txtHelp")).About;
        if (Pictures.Count > 0)
            _ = new RewardRow(column, Panel.ContentWidth, Pictures);
        column.Text(Tips.Text(TextId), mostHeight: 200);
        column.Main("txtContinue", Close);
    }

    protected override void OnOpening()
    {
        if (Beside is not null)
            Motion.BackdropAlpha = 0;
    }
}
