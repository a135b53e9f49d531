using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Map.Sections;

namespace Marrowbloom.Game.Map.Decorations;

/// <summary>Gives an event's map depth: its layers run ahead of the ground while it is scrolled.</summary>
internal sealed class Scrolling_Event(EpisodeScrollManager scroll, IReadOnlyList<MovePositionDetailsNew> objectDetails)
    : Component
{
    protected override void OnWake() => scroll.Scrolled.Connect(this, OnValueChange);

    private void OnValueChange()
    {
        for (var i = 0; i < objectDetails.Count; i++)
        {
            var (layer, factor) = objectDetails[i];
            layer.Position = layer.Position with { Y = -scroll.ScrollPosition * factor };
        }
    }
}
