namespace Marrowbloom.Game.Map.Decorations;

/// <summary>What happens now and then at a thing on the map.</summary>
/// <param name="Effect">The name of a <see cref="MapEffects"/>.</param>
/// <param name="Height">Where it happens, as a share of the thing's height.</param>
/// <param name="Sound">What is heard, softly.</param>
internal sealed record PropEffect(string Effect, float Height, string Sound)
{
    // the first row whose name fits counts
    private static readonly (string Name, PropEffect Effect)[] Rows =
    [
        ("things-duck", new(MapEffects.Splash, 0.1f, "garden_duck")),
        ("things-boat", new(MapEffects.Splash, 0.1f, "garden_water")),
        ("things-fountain", new(MapEffects.Splash, 0.7f, "garden_water")),
        ("things-oven", new(MapEffects.Smoke, 1, "garden_oven")),
        ("houses-bakery", new(MapEffects.Smoke, 1, "garden_oven")),
        ("houses-mushroom", new(MapEffects.Smoke, 1, "garden_oven")),
        ("houses-hive", new(MapEffects.Pollen, 0.3f, "garden_bee")),
        ("trees-floss", new(MapEffects.Petals, 0.7f, "garden_leaves")),
        ("trees-fruit", new(MapEffects.Petals, 0.7f, "garden_leaves")),
        ("trees-round", new(MapEffects.Leaves, 0.7f, "garden_leaves")),
        ("trees-willow", new(MapEffects.Leaves, 0.6f, "garden_leaves")),
        ("things-cake", new(MapEffects.Glint, 0.7f, "garden_glint")),
        ("things-lolly", new(MapEffects.Glint, 0.8f, "garden_glint")),
        ("things-honey", new(MapEffects.Glint, 0.6f, "garden_glint")),
        ("things-gum", new(MapEffects.Glint, 0.7f, "garden_glint")),
        ("houses-glass", new(MapEffects.Glint, 0.6f, "garden_glint")),
    ];

    /// <summary>What happens at a picture such as "props/things-duck"; null: nothing.</summary>
    public static PropEffect? Of(string picture)
    {
        foreach (var (name, effect) in Rows)
        {
            if (picture.AsSpan(picture.IndexOf('/') + 1).StartsWith(name, StringComparison.Ordinal))
                return effect;
        }

        return null;
    }
}
