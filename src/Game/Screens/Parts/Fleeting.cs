using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>Destroys its object when that is hidden: a window that is kept does not come back with it.</summary>
internal sealed class Fleeting : Component
{
    protected override void OnHide() => Object.Destroy();
}
