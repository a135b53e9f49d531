using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Engine.Scene;

public partial class GameObject
{
    private Lift[] _lifts = [];

    /// <summary>
    /// An object with a layer or an order of its own is a block: it is drawn as a whole, with all below it in tree
    /// order. Blocks are drawn by layer, order, depth in the world (the nearer later) and then in tree order.
    /// </summary>
    public Layer? Layer { get; set; }

    /// <inheritdoc cref="Layer"/>
    public int? Order { get; set; }

    /// <summary>
    /// It drifts, sways or breathes for ever, as does all below. While nothing else moves, the window may save pictures.
    /// What runs an endless tween, clip or spray counts so by itself.
    /// </summary>
    public bool IsScenery { get; set; }

    /// <summary>Whether it counts as scenery now.</summary>
    protected internal virtual bool MovesForEver
    {
        get
        {
            for (var work = FirstWork; work is not null; work = work.Next)
            {
                if (work is Tween { IsEndless: true })
                    return true;
            }

            return IsScenery;
        }
    }

    /// <summary>Whether it is drawn at all while it is on; it counts as shown either way.</summary>
    protected internal virtual bool IsSeen => true;

    /// <summary>
    /// Draws the object as a block of this order while the lift lasts. Of several lifts the highest counts.
    /// </summary>
    public Lift Lift(int order, WorkOwner? owner = null)
    {
        var lift = new Lift(this, order, owner ?? this);
        _lifts = [.. _lifts, lift];
        lift.Owner.Adopt(lift);
        return lift;
    }

    internal void Lower(Lift lift) => _lifts = Array.FindAll(_lifts, other => other != lift);

    /// <summary>
    /// The object's place in the draw order, given that of its parent and its own depth in the world.
    /// </summary>
    internal DrawKey KeyBelow(DrawKey parent, float depth)
    {
        if (Layer is null && Order is null && _lifts.Length == 0)
            return parent;
        var order = Order ?? 0;
        for (var i = 0; i < _lifts.Length; i++)
            order = i == 0 ? _lifts[i].Order : Math.Max(order, _lifts[i].Order);
        return new DrawKey(Layer ?? parent.Layer, order, depth);
    }

    /// <summary>Draws the object itself, in its own units. What is below it follows.</summary>
    protected internal virtual void Draw(Painter painter)
    {
    }
}
