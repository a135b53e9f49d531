namespace Marrowbloom.Board.Elements;

/// <summary>
/// How the board treats an element. What is not said is no: only plain pieces put up with everything.
/// </summary>
/// <param name="Fall">What it does when its column falls.</param>
/// <param name="Hits">What hits it.</param>
internal sealed record Traits(Fall Fall, Hits Hits)
{
    public HitOnce HitOnce { get; init; }

    /// <summary>A piece belongs to the groups of its colour; under a cover, the piece still does.</summary>
    public bool JoinsGroups { get; init; }

    /// <summary>A tap on it plays its group.</summary>
    public bool CanBeTapped { get; init; }

    /// <summary>A tap on it is a move without any partner.</summary>
    public bool MovesAlone { get; init; }

    /// <summary>Only the hammer gets at the jelly under this piece. Covers always shield it.</summary>
    public bool ShieldsJelly { get; init; }

    /// <summary>The group's hit on this cover reaches neither the wires nor the cells around.</summary>
    public bool KeepsHitsInside { get; init; }

    /// <summary>A rocket's line hits it and ends.</summary>
    public bool EndsLines { get; init; }

    /// <summary>A bomb spares the corner between two such cells.</summary>
    public bool ShieldsCorners { get; init; }

    /// <summary>The swap of the panel may take it.</summary>
    public bool CanBeSwapped { get; init; }

    /// <summary>The plus-one power may be aimed at it, as at a plain piece.</summary>
    public bool TakesPlusOne { get; init; }

    /// <summary>Another element may lay a cover over it.</summary>
    public bool CanBeCovered { get; init; }

    /// <summary>What another element throws may land on it.</summary>
    public bool CanBeThrownAt { get; init; }

    /// <summary>A bubble may lay jelly under it.</summary>
    public bool TakesJelly { get; init; }

    /// <summary>
    /// What is poured on this cover dyes the piece below it, and a rainbow strikes that by its colour.
    /// </summary>
    public bool LetsColourIn { get; init; }

    /// <summary>An element that hops may trade places with it.</summary>
    public bool CanBeTraded { get; init; }

    /// <summary>An element that sinks may push it aside, as it may all that can be traded.</summary>
    public bool CanBePushed { get; init; }

    /// <summary>An element that marches goes over it to the cell beyond.</summary>
    public bool IsSteppedOver { get; init; }

    /// <summary>Two such pieces alone are no group that a tap clears.</summary>
    public bool PairsInVain { get; init; }
}
