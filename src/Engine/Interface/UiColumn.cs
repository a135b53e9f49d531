using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Interface;

/// <summary>Children one below the other, from the top. How far to the side they stand is their own choice.</summary>
public sealed class UiColumn(GameObject parent, string name = "") : UiStack(parent, name)
{
    private protected override float Place(UiRect child, float start)
    {
        child.AnchorMin = child.AnchorMin with { Y = 1 };
        child.AnchorMax = child.AnchorMax with { Y = 1 };
        child.Position = child.Position with { Y = -start - child.Size.Y * (1 - child.Pivot.Y) };
        return child.Size.Y;
    }

    private protected override void SetLength(float length) => Size = Size with { Y = length };
}
