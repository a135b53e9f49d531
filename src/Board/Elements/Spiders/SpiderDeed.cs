namespace Marrowbloom.Board.Elements.Spiders;

/// <summary>What a spider is seen to do.</summary>
internal enum SpiderDeed
{
    Heals,
    Laughs,
    Crouches,
    Jumps,
}
