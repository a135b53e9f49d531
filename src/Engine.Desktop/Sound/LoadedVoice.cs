using Marrowbloom.Engine.Sound;
using Microsoft.Xna.Framework.Audio;

namespace Marrowbloom.Engine.Desktop.Sound;

/// <summary>A short sound that is played from memory.</summary>
internal sealed class LoadedVoice : ISoundVoice
{
    private readonly SoundEffectInstance _instance;

    public LoadedVoice(SoundEffect effect, double volume, bool loops)
    {
        _instance = effect.CreateInstance();
        _instance.IsLooped = loops;
        SetVolume(volume);
        _instance.Play();
    }

    public bool IsOver => _instance.IsDisposed || _instance.State == SoundState.Stopped;

    public void SetVolume(double volume)
    {
        if (!_instance.IsDisposed) _instance.Volume = (float)Math.Clamp(volume, 0, 1);
    }

    public void SetPaused(bool paused)
    {
        if (IsOver) return;
        if (paused) _instance.Pause();
        else _instance.Resume();
    }

    public void Stop() => _instance.Dispose();
}
