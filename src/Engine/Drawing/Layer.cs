namespace Marrowbloom.Engine.Drawing;

/// <summary>What is drawn over everything of the layers before it.</summary>
public enum Layer
{
    Default,
    Particle,
    Loading,
}
