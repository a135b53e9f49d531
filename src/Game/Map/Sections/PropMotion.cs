using System.Numerics;

namespace Marrowbloom.Game.Map.Sections;

/// <summary>How the things on the map move by themselves. What has no row stands still.</summary>
/// <param name="Seconds">The time of one swing.</param>
internal sealed record PropMotion(float Seconds)
{
    // the first row whose name fits counts
    private static readonly (string Name, PropMotion Motion)[] Rows =
    [
        ("trees-willow", new(4.5f) { Lean = 9 }),
        ("trees-bush", new(3.5f) { Lean = 2 }),
        ("trees-bloom", new(3.5f) { Lean = 2 }),
        ("trees-hedge", new(3.5f) { Lean = 0 }),
        ("trees-", new(4.2f) { Lean = 5 }),
        ("plants-stones", new(1)),
        ("plants-mushroom", new(1)),
        ("plants-sprinkle", new(1)),
        ("plants-reed", new(3.2f) { Lean = 6 }),
        ("plants-", new(2.8f) { Lean = 4 }),
        ("crops-wheat", new(3) { Lean = 5 }),
        ("crops-beans", new(3) { Lean = 2 }),
        ("sky-kite", new(3.4f) { Lean = 26 }),
        ("things-balloons", new(3.6f) { Lean = 9 }),
        ("things-duck", new(5) { Drift = new(7, 1.5f) }),
        ("things-boat", new(6) { Drift = new(5, 1.5f) }),
        ("things-bee", new(3) { Drift = new(13, 6) }),
        ("things-butterfly", new(7) { Drift = new(24, 12), Beat = 0.7f }),
        ("houses-sails", new(9) { Turns = true }),
        ("things-vanes", new(2.2f) { Turns = true }),
    ];

    /// <summary>How far the wind bends its top.</summary>
    public float Lean { get; init; }

    /// <summary>How far it swims or flies to and fro, across and up.</summary>
    public Vector2 Drift { get; init; }

    /// <summary>The share of its width that its wings lose as they beat.</summary>
    public float Beat { get; init; }

    /// <summary>It goes round about its foot, which is a hub.</summary>
    public bool Turns { get; init; }

    private bool IsStill => this is { Lean: 0, Turns: false, Drift: { X: 0, Y: 0 } };

    /// <summary>The motion of a picture such as "props/trees-round"; null if it stands still.</summary>
    public static PropMotion? Of(string picture)
    {
        var name = picture.AsSpan(picture.IndexOf('/') + 1);
        foreach (var (start, motion) in Rows)
        {
            if (name.StartsWith(start, StringComparison.Ordinal))
                return motion.IsStill ? null : motion;
        }

        return null;
    }
}
