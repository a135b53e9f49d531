using Marrowbloom.Engine.Sound;
using Microsoft.Xna.Framework.Audio;

namespace Marrowbloom.Engine.Desktop.Sound;

/// <summary>A short sound that is played from memory: once, or again and again if it is kept.</summary>
internal sealed class LoadedVoice : IKeptVoice
{
    private readonly SoundEffectInstance _instance;

    public LoadedVoice(SoundEffect effect, bool loops)
    {
        _instance = effect.CreateInstance();
        _instance.IsLooped = loops;
    }

    public bool IsKept { get; init; }

    public bool IsOver => _instance.IsDisposed || _instance.State == SoundState.Stopped;

    public void Start(double volume)
    {
        SetVolume(volume);
        try
        {
            _instance.Play();
        }
        catch (InstancePlayLimitException)
        {
            // far more starts in one frame than the device takes: nobody misses this one
        }
    }

    public void SetVolume(double volume)
    {
        if (!_instance.IsDisposed)
            _instance.Volume = (float)Math.Clamp(volume, 0, 1);
    }

    public void SetPaused(bool paused)
    {
        if (IsOver)
            return;
        if (paused)
            _instance.Pause();
        else
            _instance.Resume();
    }

    public void Stop()
    {
        if (IsKept)
            _instance.Stop();
        else
            _instance.Dispose();
    }
}
