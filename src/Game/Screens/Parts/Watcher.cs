using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>
/// Lets a part follow what tells no news: it looks when the part shows, then four times a second while it does.
/// </summary>
public sealed class Watcher(Action look) : Component
{
    private const double Beat = 0.25;

    protected override void OnShow()
    {
        Every(Beat, Beat, look, nameof(look));
        look();
    }

    protected override void OnHide() => Cancel(nameof(look));
}
