using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>Gives its object an order of drawing each time it shows.</summary>
public sealed class GP_MatchesSortOrder(int sortOrder) : Component
{
    protected override void OnShow() => Object.Order = sortOrder;
}
