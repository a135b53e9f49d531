using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Engine.Storage;

/// <summary>
/// One key of the running host's preferences with its type (bool, int, double or string) and default. Each key is
/// declared once, as a static field of its folder's list, or as a method where the key carries a number.
/// </summary>
public class Preference<T>(string key, T fallback)
    where T : notnull
{
    public string Key => key;

    public T Value
    {
        get => GameHost.Current.Preferences.Get(Place, fallback);
        set => GameHost.Current.Preferences.Put(Place, value);
    }

    public bool IsSet => GameHost.Current.Preferences.Has(Place);

    /// <summary>The key under which it is kept.</summary>
    private protected virtual string Place => key;

    public void Delete() => GameHost.Current.Preferences.Delete(Place);
}
