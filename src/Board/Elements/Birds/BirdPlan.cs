namespace Marrowbloom.Board.Elements.Birds;

/// <summary>The birds of a level.</summary>
/// <param name="Birds">For each its picture, from 1 to 15, and whether it looks the other way.</param>
/// <param name="DoubleLayer">Every pane takes two hits of its own; else a bird loses one pane for each hit.</param>
/// <param name="FillPrincess">Pieces fill the cells whose double glass is gone.</param>
internal sealed record BirdPlan(IReadOnlyList<(int Type, bool IsFlipped)> Birds, bool DoubleLayer, bool FillPrincess);
