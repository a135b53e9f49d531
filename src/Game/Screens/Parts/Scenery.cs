using Marrowbloom.Engine.Interface;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>A picture behind everything that covers the screen in any shape. Its middle holds what matters.</summary>
public sealed class Scenery : UiImage
{
    public Scenery(UiRect root, string picture)
        : base(root, picture)
    {
        CoversWindow = true;
        var room = root.Size;
        Size *= MathF.Max(1, MathF.Max(room.X / Size.X, room.Y / Size.Y));
    }

    /// <summary>The garden behind the main menu and all loading, composed anew for wide windows.</summary>
    public static Scenery Garden(UiRect root) =>
        new(root, root.Host.View.IsPortrait ? "scenes/menu" : "scenes/menu-wide");
}
