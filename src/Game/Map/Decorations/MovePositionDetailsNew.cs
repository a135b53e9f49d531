using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Map.Decorations;

/// <summary>A layer of a map that is nearer to the eye than the ground.</summary>
/// <param name="ObjectToMove">It hangs in the map.</param>
/// <param name="MoveFactor">How much further than the map it moves, as a share of the map's way.</param>
internal sealed record MovePositionDetailsNew(GameObject ObjectToMove, float MoveFactor);
