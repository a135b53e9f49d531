using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Engine.Storage;

/// <summary>
/// A key that each player of this computer has for themselves: its value lies in their
/// <see cref="Preferences.Drawer"/>.
/// </summary>
public sealed class OwnPreference<T>(string key, T fallback) : Preference<T>(key, fallback)
    where T : notnull
{
    private protected override string Place => GameHost.Current.Preferences.Drawer + Key;
}
