namespace Marrowbloom.ContentBuilder.Sound.Synthesis;

/// <summary>What a filter lets through: all above, around or below its frequency.</summary>
internal enum FilterSide
{
    Above,
    Around,
    Below,
}
