namespace Marrowbloom.Board.Elements;

/// <summary>Where a hit comes from.</summary>
internal enum HitSource
{
    /// <summary>The cell belongs to the tapped group.</summary>
    Group,

    /// <summary>The tapped group was cleared beside the cell.</summary>
    Beside,

    /// <summary>The move sets off the cell's power, or a rainbow strikes its piece.</summary>
    Power,

    /// <summary>A rocket of the board flies along the cell's row or column.</summary>
    Line,

    /// <summary>A bomb's blast.</summary>
    Area,

    /// <summary>The wave of two rainbows.</summary>
    Wave,

    Hammer,
    PanelRocket,

    /// <summary>Another element bursts.</summary>
    Burst,

    /// <summary>A rocket that another element has aimed at the cell.</summary>
    Rocket,
}
