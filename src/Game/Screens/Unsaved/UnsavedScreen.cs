using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Quit;

namespace Marrowbloom.Game.Screens.Unsaved;

/// <summary>Says that the disk refuses to save, and asks whether to leave all the same.</summary>
public sealed class UnsavedScreen : Window, INamedWindow
{
    public static string ScreenName => "UnsavedScreen";

    /// <summary>The player is about to close the game.</summary>
    public bool IsClosing { get; set; }

    protected override void Build(UiRect root)
    {
        var column = new Sheet(root, Texts.Get("txtUnsavedTitle")).About;
        column.Marlo("sad", 170);
        column.Text(Texts.Get(IsClosing ? "txtUnsavedLeave" : "txtUnsaved"), mostHeight: IsClosing ? 170 : 230);
        if (IsClosing)
            column.Other("txtLeave", ClosingQuestion.Instance.Leave);
        column.Main(IsClosing ? "txtStay" : "ok", Close);
    }
}
