namespace Marrowbloom.Engine.Sound;

/// <summary>
/// A sound that belongs to someone: music, a machine's hum, a window's own tune. It plays one clip at a time and its
/// owner stops it when it hides.
/// </summary>
public sealed class SoundSource(SoundPlayer player)
{
    private ISoundVoice? _voice;

    /// <summary>Another clip stops the present one; it starts with <see cref="Play"/>.</summary>
    public SoundClip? Clip
    {
        get;
        set
        {
            if (field == value)
                return;
            Stop();
            field = value;
            Loops = value is { Loops: true };
        }
    }

    /// <summary>Set by the clip; counts from the next <see cref="Play"/>.</summary>
    public bool Loops { get; set; }

    public double Volume
    {
        get;
        set
        {
            field = value;
            _voice?.SetVolume(value);
        }
    } = 1;

    public bool IsPaused { get; private set; }

    /// <summary>False while this source is paused.</summary>
    public bool IsPlaying => _voice is { IsOver: false } && !IsPaused;

    /// <summary>Plays the clip from its start.</summary>
    public void Play()
    {
        Stop();
        if (Clip != null)
            _voice = player.Begin(Clip, Volume, Loops, take: null, this);
    }

    public void Pause() => SetPaused(true);

    public void Resume() => SetPaused(false);

    public void Stop()
    {
        _voice?.Stop();
        _voice = null;
        IsPaused = false;
    }

    private void SetPaused(bool paused)
    {
        IsPaused = paused && _voice != null;
        if (!player.IsPaused)
            _voice?.SetPaused(paused);
    }
}
