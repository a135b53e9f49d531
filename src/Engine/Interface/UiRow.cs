using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Interface;

/// <summary>Children side by side, from the left. How high they stand is their own choice.</summary>
public sealed class UiRow(GameObject parent, string name = "") : UiStack(parent, name)
{
    private protected override float Place(UiRect child, float start)
    {
        child.AnchorMin = child.AnchorMin with { X = 0 };
        child.AnchorMax = child.AnchorMax with { X = 0 };
        child.Position = child.Position with { X = start + child.Size.X * child.Pivot.X };
        return child.Size.X;
    }

    private protected override void SetLength(float length) => Size = Size with { X = length };
}
