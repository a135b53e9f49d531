using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Counters;

/// <summary>Counts the moves down until its piece goes.</summary>
internal sealed class BombCounter(Origin origin) : Element(origin)
{
    private const int Few = 3;

    private static readonly Traits Riding = new(Fall.Falls, Hits.None);
    private static readonly ElementLook Calm =
        new("blocks/turn-bomb") { NumberAt = new(0, -0.1f), ActSound = "counterTick" };
    private static readonly ElementLook Urgent = Calm with { Pictures = ["blocks/turn-bomb-last"], Idle = Idle.Throb };

    private int _movesLeft = origin.Count ?? 5;

    public override Traits Traits => Riding;

    public override ElementLook Look => _movesLeft > Few ? Calm : Urgent;

    public override int? Number => _movesLeft;

    public override void Hash(ref StateHash hash) => hash.Add(_movesLeft);

    public void CountDown()
    {
        if (--_movesLeft == 0)
            Level.Process.Lose();
        Act();
    }
}
