using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.Common;

/// <summary>Something that an element sends to a cell.</summary>
/// <param name="To">The cell, as <see cref="Targets"/> has drawn it.</param>
/// <param name="Seconds">How long it flies.</param>
/// <param name="Land">What it does where it lands.</param>
internal sealed record Throw(BlockManager To, double Seconds, Action<BlockManager> Land)
{
    /// <summary>Seconds until it sets out.</summary>
    public double Delay { get; init; }

    /// <summary>The cell from which it is seen to set out; none: from the thrower.</summary>
    public BlockManager? From { get; init; }

    /// <summary>What is seen to fly; a "?" stands for the thrower's colour. None: a light.</summary>
    public string? Picture { get; init; }

    /// <summary>The way that it is seen to fly; none: a plain bow.</summary>
    public View.Curve? Curve { get; init; }

    /// <summary>What is seen where it lands; a "?" stands for the thrower's colour.</summary>
    public string? LandEffect { get; init; }

    public string? LandSound { get; init; }

    /// <summary>What its cell must still be at the landing; else it takes another such cell.</summary>
    public Predicate<BlockManager>? Suits { get; init; }

    /// <summary>Runs in place of the landing when no cell suits any more.</summary>
    public Action? Missed { get; init; }
}
