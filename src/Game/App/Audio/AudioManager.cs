using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Configuration;

namespace Marrowbloom.Game.App.Audio;

/// <summary>The player's switches for sound and music, and for two things that a desktop doesn't have.</summary>
public sealed class AudioManager : Singleton<AudioManager>
{
    // stored inverted, as the switches are
    private static readonly Preference<bool> Touch3DMissing = new("is3DTouchAvailable", true);

    public static bool IsVibrateSupported => KeyManager.Instance.GetFieldValue("isVibrateSupported", false);

    public static bool Is3DTouchAvailable => !Touch3DMissing.Value;

    public PlayerSwitch SoundStatus { get; } = new("isSoundEnabled", isOn: true);

    public PlayerSwitch MusicStatus { get; } = new("isMusicEnabled", isOn: true);

    public PlayerSwitch VibrateStatus { get; } = new("isVibrateEnabled", isOn: false);

    public PlayerSwitch Touch3DStatus { get; } = new("is3DTouchEnabled", isOn: false);
}
