using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Forms;

/// <summary>
/// One answer of a form. It is a field of the window, so it outlives the part that shows it when that is built anew.
/// </summary>
public abstract class FormEntry
{
    /// <summary>The player has changed the answer.</summary>
    public Signal Changed { get; } = new();

    /// <summary>Whether the error mark shows beside it. Set again, it shakes again.</summary>
    public bool IsFailed
    {
        get;
        set
        {
            field = value;
            Marked.Emit();
        }
    }

    internal Signal Marked { get; } = new();
}
