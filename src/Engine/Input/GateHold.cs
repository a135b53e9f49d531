using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Input;

/// <summary>One reason for which the input gate is closed. Give it back with <see cref="Stop"/>; twice does no harm.</summary>
public sealed class GateHold : Work
{
    private readonly InputGate _gate;

    internal GateHold(InputGate gate, WorkOwner owner)
        : base(owner) => _gate = gate;

    internal override bool EndsOnHide => true;

    public override void Stop()
    {
        if (IsOver)
            return;
        IsOver = true;
        Owner.Release(this);
        _gate.Release();
    }
}
