using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Animation;

/// <summary>
/// Moves the parts of its object only when somebody looks: before each picture, and at the moments it calls code.
/// </summary>
public abstract class Posed : Component
{
    private protected Posed()
    {
    }

    protected override void OnShow() => Host.Posed.Add(this);

    protected override void OnHide() => Host.Posed.Remove(this);

    internal abstract void Pose();
}
