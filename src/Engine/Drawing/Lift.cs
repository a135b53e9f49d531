using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Drawing;

/// <summary>
/// Draws an object above its usual order until it is stopped or its owner hides; see <see cref="GameObject.Lift"/>.
/// </summary>
public sealed class Lift : Work
{
    private readonly GameObject _lifted;

    internal Lift(GameObject lifted, int order, WorkOwner owner)
        : base(owner)
    {
        _lifted = lifted;
        Order = order;
    }

    public int Order { get; }

    internal override bool EndsOnHide => true;

    private protected override void OnStop() => _lifted.Lower(this);
}
