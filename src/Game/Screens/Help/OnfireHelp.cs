using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Message;

namespace Marrowbloom.Game.Screens.Help;

/// <summary>Explains the powers that wins in a row bring.</summary>
public sealed class OnfireHelp() : PictureMessage("txtTrophyTitle", "icons/trophy-gold", "txtTrophyText"), INamedWindow
{
    public static string ScreenName => "OnfireHelp";
}
