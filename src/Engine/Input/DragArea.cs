using System.Numerics;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Input;

/// <summary>Hears of drags that begin on a tap area of its object or of anything below it.</summary>
public sealed class DragArea : Component
{
    /// <summary>A press, which may become a click or a drag.</summary>
    public Signal Touched { get; } = new();

    public Signal Began { get; } = new();

    /// <summary>The way since the last call, in the object's own units.</summary>
    public Signal<Vector2> Dragged { get; } = new();

    public Signal Ended { get; } = new();

    /// <summary>Notches of the mouse wheel over the object, away from the player if above 0.</summary>
    public Signal<float> Wheeled { get; } = new();

    /// <summary>The area that a drag from this object belongs to.</summary>
    internal static DragArea? Above(GameObject? start)
    {
        for (var thing = start; thing is not null; thing = thing.Parent)
        {
            if (thing.Get<DragArea>() is { } found)
                return found;
        }

        return null;
    }
}
