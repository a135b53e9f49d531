using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Particles;

/// <summary>
/// A band that an object draws behind itself while it moves. It hangs below what holds the object, not below it.
/// </summary>
public sealed class TrailObject : StripObject
{
    private readonly List<double> _times = [];
    private readonly Ref<GameObject> _leader;

    public TrailObject(GameObject parent, GameObject leader, string picture = "")
        : base(parent, picture)
    {
        _leader = leader;
        StartAlpha = 0;
    }

    /// <summary>How long a place stays marked.</summary>
    public double Seconds { get; init; } = 0.3;

    protected internal override void Draw(Painter painter)
    {
        var now = Host.Clock.Game;
        var faded = 0;
        while (faded < _times.Count && _times[faded] <= now - Seconds)
            faded++;
        _times.RemoveRange(0, faded);
        Points.RemoveRange(0, faded);
        if (_leader.Value is { IsShown: true } leader && ToLocal(leader.WorldPosition) is var place
            && (Points.Count == 0 || Points[^1] != place))
        {
            Points.Add(place);
            _times.Add(now);
        }

        base.Draw(painter);
    }
}
