using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Input;

/// <summary>
/// One reason for which the input gate is closed. Give it back with <see cref="Work.Stop"/>; twice does no harm.
/// </summary>
public sealed class GateHold : Work
{
    private readonly InputGate _gate;

    internal GateHold(InputGate gate, WorkOwner owner)
        : base(owner) => _gate = gate;

    internal override bool EndsOnHide => true;

    private protected override void OnStop() => _gate.Release();
}
