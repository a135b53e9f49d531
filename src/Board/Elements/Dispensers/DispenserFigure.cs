using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Dispensers;

/// <summary>Knows when its machine throws and when it has run out. The machine's own figure draws that.</summary>
/// <param name="machine">The machine.</param>
/// <param name="effect">Shows with each throw.</param>
/// <param name="seconds">How long a throw keeps the machine moving.</param>
internal abstract class DispenserFigure(Dispenser machine, string effect, float seconds) : Figure(machine)
{
    private double _threw = -seconds;

    protected bool IsEmpty { get; private set; }

    /// <summary>How far the last throw is, from 0 to 1.</summary>
    protected float Throwing => (float)Math.Min(1, (Now - _threw) / seconds);

    public override void Refresh()
    {
        base.Refresh();
        IsEmpty = machine.Crew.IsEmpty;
    }

    public override void OnThrew(Throw thrown)
    {
        base.OnThrew(thrown);
        _threw = Now;
        Show(effect, "bubbleGenerate");
    }
}
