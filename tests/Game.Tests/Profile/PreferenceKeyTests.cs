using System.Reflection;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Tests.Profile;

public sealed class PreferenceKeyTests
{
    /// <summary>Two lists with the same key would sooner or later differ in its type or default.</summary>
    [Fact]
    public void Every_key_stands_once()
    {
        var keys =
            from type in typeof(UserProfile).Assembly.GetTypes()
            from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            where field.FieldType.IsGenericType && field.FieldType.GetGenericTypeDefinition() == typeof(Preference<>)
            select (Key: (string)((dynamic)field.GetValue(null)!).Key, Place: $"{type.Name}.{field.Name}");
        var places = keys.ToLookup(key => key.Key, key => key.Place);
        Assert.Contains("ProfilePreferences.AvatarId", places["AvatarID"]);
        Assert.Empty(places.Where(key => key.Count() > 1).Select(key => $"{key.Key}: {string.Join(", ", key)}"));
    }
}
