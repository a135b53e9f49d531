using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Dispensers;

/// <summary>Counts what the machines of one kind have still to throw, and lets the loaded ones throw it.</summary>
internal abstract class DispenserCrew : LoadedCrew<Dispenser>
{
    private int _inAir;

    /// <summary>What is on the board and on its way there covers the goal: hits do nothing any more.</summary>
    public bool IsDone { get; private set; }

    /// <summary>It is done, and the last portion has landed.</summary>
    public bool IsEmpty => IsDone && _inAir == 0;

    /// <summary>How many portions the goal asks for beyond those on the board.</summary>
    protected abstract int Missing { get; }

    protected abstract string Picture { get; }

    protected abstract string LandEffect { get; }

    /// <summary>Starts with so many portions to throw.</summary>
    public void Fill(int portions) => IsDone = portions <= 0;

    /// <summary>Gives what each kind still has in the air its time to be seen landing.</summary>
    public static IEnumerator<Wait>? Pause(GamePlay level)
    {
        var kinds = 0;
        foreach (var crew in level.Elements.Crews)
            kinds += crew is DispenserCrew { _inAir: > 0 } ? 1 : 0;
        return kinds > 0 ? Rest(kinds) : null;
    }

    public override void Hash(ref StateHash hash) => hash.Add(IsDone);

    protected abstract bool Suits(BlockManager cell);

    protected abstract void Land(BlockManager cell);

    // the pass goes on while they fly
    protected override IEnumerator<Wait>? Fire(List<Dispenser> loaded)
    {
        foreach (var machine in loaded)
        {
            if (Missing <= _inAir || Level.Targets.Draw(Suits) is not { } cell)
                continue;
            _inAir++;
            Level.Throws.Send(machine, new Throw(cell, 0.5, Arrive)
            {
                Delay = 0.2,
                Picture = Picture,
                LandEffect = LandEffect,
                LandSound = "bubbleHurdle",
                Suits = Suits,
                Missed = CountAgain,
            });
        }

        IsDone = Missing <= _inAir;
        return null;
    }

    private static IEnumerator<Wait> Rest(int kinds)
    {
        yield return Wait.Seconds(0.8 * kinds);
    }

    private void Arrive(BlockManager cell)
    {
        Land(cell);
        CountAgain();
    }

    private void CountAgain()
    {
        IsDone = Missing <= --_inAir;
        if (!IsEmpty)
            return;
        foreach (var machine in Level.Elements.Of<Dispenser>())
        {
            if (machine.Crew == this)
                machine.RunOut();
        }
    }
}
