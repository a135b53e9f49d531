namespace Marrowbloom.ContentBuilder.Sound.Synthesis;

/// <summary>The one room in which everything sounds. It rings on from call to call, so loops can run round.</summary>
/// <param name="ring">How much of the sound each trip through the room keeps.</param>
internal sealed class Room(double ring)
{
    public const double Effects = 0.62;
    public const double Music = 0.8;

    private readonly Delay[] _diffusers = [new(241), new(83)];
    private readonly Delay[] _lines = [new(1117), new(1361), new(1613), new(1907)];
    private readonly double[] _damped = new double[4];

    public void Next(double x, out double left, out double right)
    {
        foreach (var diffuser in _diffusers)
        {
            var old = diffuser.Oldest;
            var stored = x - 0.6 * old;
            diffuser.Push(stored);
            x = old + 0.6 * stored;
        }

        left = _lines[0].Oldest + _lines[2].Oldest;
        right = _lines[1].Oldest + _lines[3].Oldest;
        var half = (left + right) / 2;
        for (var i = 0; i < _lines.Length; i++)
        {
            _damped[i] += 0.5 * (x + ring * (_lines[i].Oldest - half) - _damped[i]);
            _lines[i].Push(_damped[i]);
        }
    }

    private sealed class Delay(int length)
    {
        private readonly double[] _values = new double[length];
        private int _next;

        public double Oldest => _values[_next];

        public void Push(double value)
        {
            _values[_next] = value;
            if (++_next == _values.Length)
                _next = 0;
        }
    }
}
