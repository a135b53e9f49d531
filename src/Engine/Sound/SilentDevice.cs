namespace Marrowbloom.Engine.Sound;

/// <summary>Plays nothing but keeps time, so that flows which wait for a sound run the same without one.</summary>
public sealed class SilentDevice(Func<double> clock) : ISoundDevice
{
    public ISoundVoice Start(SoundTake take, double volume, bool loops)
    {
        var voice = new Voice(clock, loops ? double.PositiveInfinity : take.Length);
        voice.Start(volume);
        return voice;
    }

    public IKeptVoice Keep(SoundTake take) => new Voice(clock, take.Length);

    private sealed class Voice(Func<double> clock, double length) : IKeptVoice
    {
        private double _left;
        private double _since = clock();
        private bool _paused;

        public bool IsOver => Left <= 0.0001;

        private double Left => _paused ? _left : _left - (clock() - _since);

        public void Start(double volume) => (_left, _since, _paused) = (length, clock(), false);

        public void SetVolume(double volume)
        {
        }

        public void SetPaused(bool paused)
        {
            _left = Left;
            _since = clock();
            _paused = paused;
        }

        public void Stop() => _left = 0;
    }
}
