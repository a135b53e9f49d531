using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Engine.Storage;

/// <summary>
/// One key of the running host's preferences with its type (bool, int, double or string) and default. Each key is
/// declared once, as a static field of its folder's list, or as a method where the key carries a number.
/// </summary>
public sealed class Preference<T>(string key, T fallback)
    where T : notnull
{
    public string Key => key;

    public T Value
    {
        get => GameHost.Current.Preferences.Get(key, fallback);
        set => GameHost.Current.Preferences.Put(key, value);
    }

    public bool IsSet => GameHost.Current.Preferences.Has(key);

    public void Delete() => GameHost.Current.Preferences.Delete(key);
}
