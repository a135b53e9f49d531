namespace Marrowbloom.Engine.Sound;

/// <summary>
/// The host's sound service. Effects started here belong to the host and play out, whatever becomes of the window or
/// piece they came from; sounds that someone must be able to stop play on a <see cref="SoundSource"/>.
/// </summary>
/// <param name="device">What plays the sounds.</param>
/// <param name="effects">The effects by name.</param>
/// <param name="clock">Game seconds.</param>
public sealed class SoundPlayer(ISoundDevice device, SoundBank effects, Func<double> clock)
{
    private const int MostVoices = 32;

    // seconds; below the first a sound would only double itself, within the second its takes go round
    private const double ClosestStarts = 0.04;
    private const double SameRun = 0.8;

    private readonly List<Playing> _playing = new(MostVoices);    // oldest first
    private readonly Dictionary<SoundClip, Start> _starts = [];
    private readonly Dictionary<SoundTake, IKeptVoice?> _kept = [];

    internal bool IsPaused { get; private set; }

    /// <summary>The interface's music. Fades are tweens of its volume.</summary>
    public SoundSource Music => field ??= new SoundSource(this);

    /// <summary>The player's switch for effects: off, none starts. Sources are up to their owners.</summary>
    public bool AreEffectsOn { get; set; } = true;

    public SoundBank Effects => effects;

    /// <summary>An effect by name; a missing one is told to the log once.</summary>
    public SoundClip? Find(string name) => effects.Find(name);

    /// <summary>
    /// Loads an effect and keeps a voice for each of its takes, so that it costs no memory when it plays by itself.
    /// For what is heard while a screen rests.
    /// </summary>
    public void Keep(string name)
    {
        if (effects.Find(name) is not { } clip)
            return;
        _starts.TryAdd(clip, new Start(double.NegativeInfinity, -1));
        foreach (var take in clip.Takes.Where(take => !_kept.ContainsKey(take)))
            _kept[take] = device.Keep(take);
    }

    public void Play(string name, double volume = 1) => Play(effects.Find(name), volume);

    /// <summary>Plays a clip once. Without a <paramref name="take"/> (from 0) a clip that varies, or is heard again soon,
    /// goes on to its next take. One not made for runs plays softer over itself. A missing clip plays nothing.</summary>
    public void Play(SoundClip? clip, double volume = 1, int? take = null)
    {
        if (!AreEffectsOn || clip == null || clock() - LastStart(clip) < ClosestStarts - 0.0001)
            return;
        Begin(clip, volume * RoomFor(clip), loops: false, take, owner: null);
    }

    /// <summary>All sound waits while the player is away.</summary>
    public void Pause() => SetPaused(true);

    public void Resume() => SetPaused(false);

    /// <summary>Starts a voice, for which the oldest effect makes room; null when only sources are playing.</summary>
    internal ISoundVoice? Begin(SoundClip clip, double volume, bool loops, int? take, SoundSource? owner)
    {
        FreeEndedVoices();
        if (_playing.Count >= MostVoices)
        {
            var oldest = _playing.FindIndex(playing => playing.Owner == null);
            if (oldest < 0)
                return null;
            _playing[oldest].Voice.Stop();
            _playing.RemoveAt(oldest);
        }

        var chosen = Math.Clamp(take ?? NextTake(clip), 0, clip.Takes.Count - 1);
        _starts[clip] = new Start(clock(), chosen);
        var voice = StartVoice(clip.Takes[chosen], volume, loops, owner);
        if (IsPaused)
            voice.SetPaused(true);
        _playing.Add(new Playing(clip, voice, owner));
        return voice;
    }

    // a source would hold on to a kept voice after its end, and stop the next one who has it
    private ISoundVoice StartVoice(SoundTake take, double volume, bool loops, SoundSource? owner)
    {
        if (owner != null || _kept.GetValueOrDefault(take) is not { IsOver: true } kept)
            return device.Start(take, volume, loops);
        kept.Start(volume);
        return kept;
    }

    // takes are made to be heard in a run; a dozen of the same bomb would grow to a roar
    private double RoomFor(SoundClip clip)
    {
        if (clip.Takes.Count > 1 && !clip.Varies)
            return 1;
        var same = 0;
        foreach (var playing in _playing)
        {
            if (playing.Clip == clip && !playing.Voice.IsOver)
                same++;
        }
        return 1 / Math.Sqrt(1 + same / 2.0);
    }

    private void FreeEndedVoices()
    {
        for (var i = _playing.Count - 1; i >= 0; i--)
        {
            if (!_playing[i].Voice.IsOver)
                continue;
            _playing[i].Voice.Stop();
            _playing.RemoveAt(i);
        }
    }

    private int NextTake(SoundClip clip) =>
        _starts.TryGetValue(clip, out var last) && (clip.Varies || clock() - last.Time <= SameRun)
            ? (last.Take + 1) % clip.Takes.Count : 0;

    private double LastStart(SoundClip clip) =>
        _starts.TryGetValue(clip, out var start) ? start.Time : double.NegativeInfinity;

    private void SetPaused(bool paused)
    {
        IsPaused = paused;
        foreach (var playing in _playing)
            playing.Voice.SetPaused(paused || playing.Owner is { IsPaused: true });
    }

    private readonly record struct Playing(SoundClip Clip, ISoundVoice Voice, SoundSource? Owner);

    private readonly record struct Start(double Time, int Take);
}
