namespace Marrowbloom.Engine.Sound;

/// <summary>One sounding recording, from its start until it ends or is stopped.</summary>
public interface ISoundVoice
{
    /// <summary>A paused voice is not over.</summary>
    bool IsOver { get; }

    void SetVolume(double volume);

    void SetPaused(bool paused);

    /// <summary>Ends it, and frees what the device holds for it: call it for a voice that is over, too.</summary>
    void Stop();
}
