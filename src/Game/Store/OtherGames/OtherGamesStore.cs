using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.OtherGames;

/// <summary>The store that sells our other games, if the settings name its host.</summary>
internal static class OtherGamesStore
{
    public static void OpenPage(string packageName)
    {
        var host = KeyManager.Instance.GetFieldValue("StoreHost", "");
        var page = $"https://{host}/store/apps/details?id={Uri.EscapeDataString(packageName)}";
        if (host.Length == 0 || !GameHost.Current.Shell.OpenLink(page))
            Toast.Show("txtNoStorePage");
    }
}
