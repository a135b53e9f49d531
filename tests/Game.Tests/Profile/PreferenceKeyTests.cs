using System.Reflection;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Tests.Profile;

public sealed class PreferenceKeyTests
{
    private static readonly Type[] Kinds = [typeof(Preference<>), typeof(OwnPreference<>)];

    private static IEnumerable<FieldInfo> All() =>
        from type in typeof(UserProfile).Assembly.GetTypes()
        from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        where field.FieldType.IsGenericType && Kinds.Contains(field.FieldType.GetGenericTypeDefinition())
        select field;

    /// <summary>Two lists with the same key would sooner or later differ in its type or default.</summary>
    [Fact]
    public void Every_key_stands_once()
    {
        var places = All().ToLookup(field => (string)((dynamic)field.GetValue(null)!).Key, PlaceOf);
        Assert.Contains("ProfilePreferences.AvatarId", places["AvatarID"]);
        Assert.Empty(places.Where(key => key.Count() > 1).Select(key => $"{key.Key}: {string.Join(", ", key)}"));
    }

    /// <summary>Else players who take turns would go on in each other's events.</summary>
    [Fact]
    public void What_an_event_or_a_ranking_remembers_is_each_players_own() => Assert.Equal(
        // the name of the device, and what belongs to its files
        ["DeviceClaim.Signature", "LeaderBoardPreferences.LastLevelFetched"],
        All().Where(field => field.FieldType.GetGenericTypeDefinition() == typeof(Preference<>)
            && field.DeclaringType!.Namespace!.Split('.') is [_, _, "Events" or "Tournaments", ..])
            .Select(PlaceOf).Order());

    private static string PlaceOf(FieldInfo field) => $"{field.DeclaringType!.Name}.{field.Name}";
}
