using System.Runtime.InteropServices;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Desktop.Sound;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Sound;

namespace Marrowbloom.Workbench.Shot;

/// <summary>
/// Stands in for the speakers and mixes what the game plays as they do, in game time. Tells each sound as it starts.
/// </summary>
internal sealed class Recorder(Action<string> tell) : ISoundDevice
{
    private const int Rate = Recording.Rate;

    private readonly string _content = ContentFolder.Find();
    private readonly Dictionary<string, Recording> _recordings = [];
    private readonly List<Voice> _voices = [];
    private readonly List<float> _mix = []; // left and right in turn

    private static double Now => GameHost.Current.Clock.Game;

    public ISoundVoice Start(SoundTake take, double volume, bool loops)
    {
        tell($"{Now,7:0.000} {Path.GetFileNameWithoutExtension(take.File)} {volume:0.##}{(loops ? " loops" : "")}");
        var file = Path.Combine(_content, take.File);
        if (!_recordings.TryGetValue(file, out var recording))
            _recordings[file] = recording = Recording.Read(file);
        var voice = new Voice(this, recording, volume, loops);
        _voices.Add(voice);
        return voice;
    }

    /// <summary>Writes all that was heard so far. False when it is too loud for the speakers.</summary>
    public bool Save(string file)
    {
        foreach (var voice in _voices)
            voice.PlayOn();
        Reach(Now);
        var samples = new short[_mix.Count];
        var peak = 0f;
        for (var i = 0; i < samples.Length; i++)
        {
            var value = _mix[i] * Speakers.Loudness;
            peak = Math.Max(peak, Math.Abs(value));
            samples[i] = (short)(Math.Clamp(value, -1, 1) * short.MaxValue);
        }

        Recording.Write(file, samples, Rate);
        tell($"{file} {Now:0.0} s, peak {20 * Math.Log10(peak):0.0} dB");
        return peak <= 1;
    }

    private int Reach(double time)
    {
        var end = (int)Math.Round(time * Rate) * 2;
        if (_mix.Count < end)
            CollectionsMarshal.SetCount(_mix, end);
        return end;
    }

    private sealed class Voice(Recorder recorder, Recording recording, double volume, bool loops) : ISoundVoice
    {
        private double _volume = volume;
        private double _since = Now;
        private int _place;
        private bool _isPaused;
        private bool _isStopped;

        public bool IsOver
        {
            get
            {
                PlayOn();
                return _isStopped || (!loops && _place >= recording.Length);
            }
        }

        public void SetVolume(double volume)
        {
            PlayOn();
            _volume = volume;
        }

        public void SetPaused(bool paused)
        {
            PlayOn();
            _isPaused = paused;
        }

        public void Stop()
        {
            PlayOn();
            _isStopped = true;
        }

        /// <summary>Adds what has sounded since the last call to the mix.</summary>
        public void PlayOn()
        {
            var at = recorder.Reach(_since);
            var end = recorder.Reach(_since = Now);
            if (_isPaused || _isStopped)
                return;
            var mix = CollectionsMarshal.AsSpan(recorder._mix);
            for (; at < end && (loops || _place < recording.Length); at += 2, _place++)
            {
                var (left, right) = recording[_place % recording.Length];
                mix[at] += (float)(left * _volume);
                mix[at + 1] += (float)(right * _volume);
            }
        }
    }
}
