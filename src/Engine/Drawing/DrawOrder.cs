using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Drawing;

/// <summary>Tells which of two objects is drawn over the other, without drawing them.</summary>
internal static class DrawOrder
{
    public static bool IsAbove(GameObject thing, GameObject other)
    {
        var (key, otherKey) = (KeyOf(thing).Bits, KeyOf(other).Bits);
        return key == otherKey ? ComesAfter(thing, other) : key > otherKey;
    }

    private static DrawKey KeyOf(GameObject thing) =>
        thing.KeyBelow(thing.Parent is null ? new DrawKey(Layer.Default, 0, 0) : KeyOf(thing.Parent), thing.WorldDepth);

    private static bool ComesAfter(GameObject thing, GameObject other)
    {
        var (level, otherLevel) = (LevelOf(thing), LevelOf(other));
        var isBelow = level > otherLevel;
        for (; level > otherLevel; level--)
            thing = thing.Parent!;
        for (; otherLevel > level; otherLevel--)
            other = other.Parent!;
        if (thing == other)
            return isBelow;
        while (thing.Parent != other.Parent)
            (thing, other) = (thing.Parent!, other.Parent!);
        return thing.Parent!.Children.IndexOf(thing) > thing.Parent.Children.IndexOf(other);
    }

    private static int LevelOf(GameObject thing) => thing.Parent is null ? 0 : LevelOf(thing.Parent) + 1;
}
