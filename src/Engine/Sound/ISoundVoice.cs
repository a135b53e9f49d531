namespace Marrowbloom.Engine.Sound;

/// <summary>One sounding recording, from its start until it ends or is stopped.</summary>
public interface ISoundVoice
{
    /// <summary>A paused voice is not over.</summary>
    bool IsOver { get; }

    void SetVolume(double volume);

    void SetPaused(bool paused);

    void Stop();
}
