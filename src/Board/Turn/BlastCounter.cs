using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.Turn;

/// <summary>Counts the powers that the player's own moves make, for a tournament. No rule reads it.</summary>
public sealed class BlastCounter
{
    private readonly GamePlay _level;

    internal BlastCounter(GamePlay level) => _level = level;

    /// <summary>Whether it counts at all: in a tournament, on a level that was never won.</summary>
    public bool ShowTournamentParticle { get; set; }

    /// <summary>In steps of a half.</summary>
    public float Count { get; private set; }

    /// <summary>Tells where.</summary>
    public Signal<BlockManager> Counted { get; } = new();

    /// <summary>A group has left a power.</summary>
    internal void NoteMade(BlockManager cell, PowerKind power) => Add(cell, power switch
    {
        PowerKind.Rainbow => 2.5f,
        PowerKind.Bomb => 2,
        _ => 1,
    });

    /// <summary>A rainbow turns a piece into a power.</summary>
    internal void NoteConverted(BlockManager cell) => Add(cell, 0.5f);

    private void Add(BlockManager cell, float points)
    {
        if (!ShowTournamentParticle || _level.GameComplete)
            return;
        Count += points;
        Counted.Emit(cell);
    }
}
