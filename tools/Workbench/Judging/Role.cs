namespace Marrowbloom.Workbench.Judging;

/// <summary>What a level is for in the wave of ten.</summary>
internal enum Role
{
    /// <summary>The first board of a new thing.</summary>
    NewThing,

    /// <summary>The new thing again, without company.</summary>
    Alone,

    /// <summary>Small and pretty.</summary>
    Rest,

    /// <summary>A rest with powers standing ready.</summary>
    GiftRest,
    Easy,
    Normal,
    Tight,
    Hard,

    /// <summary>The last of a section: grand and generous.</summary>
    Showpiece,
}
