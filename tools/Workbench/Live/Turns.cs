using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Workbench.Live;

/// <summary>
/// Lets two devices play at the same time, each on a thread of its own, and yet the same way each time: only the one
/// whose time is behind runs, for a moment or for a while.
/// </summary>
internal sealed class Turns(DateTime first, RandomStream chance)
{
    private readonly DateTime[] _times = [first, first];
    private readonly bool[] _hasLeft = new bool[2];
    private TimeSpan _lead;
    private int _turn;

    /// <summary>One device has broken a rule: the other one ends too.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Tells a device's true time, and waits for its turn.</summary>
    public void Reach(int device, DateTime now)
    {
        lock (_times)
        {
            _times[device] = now;
            if (!_hasLeft[1 - device] && now > _times[1 - device] + _lead)
            {
                _lead = TimeSpan.FromSeconds(chance.Pick([0, 0.2, 3, 20]));
                _turn = 1 - device;
                Monitor.PulseAll(_times);
            }

            while (_turn != device && !_hasLeft[1 - device])
                Monitor.Wait(_times);
            if (IsOver)
                throw new OperationCanceledException();
        }
    }

    public void Leave(int device, bool isOver)
    {
        lock (_times)
        {
            _hasLeft[device] = true;
            IsOver |= isOver;
            Monitor.PulseAll(_times);
        }
    }
}
