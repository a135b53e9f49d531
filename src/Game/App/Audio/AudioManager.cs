namespace Marrowbloom.Game.App.Audio;

/// <summary>The player's switches for sound and music, and for two things that a desktop doesn't have.</summary>
public sealed class AudioManager : Singleton<AudioManager>
{
    public PlayerSwitch Sound { get; } = new("isSoundEnabled", isOn: true);

    public PlayerSwitch Music { get; } = new("isMusicEnabled", isOn: true);

    public PlayerSwitch Vibration { get; } = new("isVibrateEnabled", isOn: false);

    public PlayerSwitch TouchPressure { get; } = new("is3DTouchEnabled", isOn: false);
}
