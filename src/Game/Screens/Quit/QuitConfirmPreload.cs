using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Quit;

/// <summary>
/// Asks a player who would leave a long loading to stay. It has no way out of the game: it only closes.
/// </summary>
public sealed class QuitConfirmPreload : Window, INamedWindow
{
    public static string ScreenName => "QuitConfirmPreload";

    public override bool BlocksInputOnBack => false;

    protected override void Build(UiRect root)
    {
        var column = new Sheet(root, Texts.Get("txtQuitTitle")).About;
        column.Marlo("greeting", 170);
        column.Text(Texts.Get("txtAlmostReady"), mostHeight: 130);
        column.Main("txtStay", Close);
    }
}
