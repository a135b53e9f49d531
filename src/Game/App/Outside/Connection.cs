using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.App.Outside;

/// <summary>The one way in which the player hears that the outside can't be reached.</summary>
public static class Connection
{
    /// <summary>False, and the player is told, when nothing can be sent.</summary>
    public static bool CheckOnline()
    {
        if (!Gateway.IsOnline)
            TellOfFailure();
        return Gateway.IsOnline;
    }

    public static void TellOfFailure() => StackManager.Instance.ShowMessage("txt_error", "msg_internet");
}
