namespace Marrowbloom.Game.App.Audio;

/// <summary>The player's switches for sound and music, and for two things that a desktop doesn't have.</summary>
public sealed class AudioManager : Singleton<AudioManager>
{
    public PlayerSwitch SoundStatus { get; } = new("isSoundEnabled", isOn: true);

    public PlayerSwitch MusicStatus { get; } = new("isMusicEnabled", isOn: true);

    public PlayerSwitch VibrateStatus { get; } = new("isVibrateEnabled", isOn: false);

    public PlayerSwitch Touch3DStatus { get; } = new("is3DTouchEnabled", isOn: false);
}
