using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Configuration;

namespace Marrowbloom.Game.App.Audio;

/// <summary>The player's switches for sound and music, and for two things that a desktop doesn't have.</summary>
public sealed class AudioManager : Singleton<AudioManager>
{
    /// <summary>0 where the screen feels how hard it is pressed.</summary>
    private static readonly Preference<int> Touch3DAvailable = new("is3DTouchAvailable", 1);

    public static bool IsVibrateSupported => KeyManager.Instance.GetFieldValue("isVibrateSupported", false);

    public static bool Is3DTouchAvailable => Touch3DAvailable.Value == 0;

    public PlayerSwitch SoundStatus { get; } = new("isSoundEnabled", isOn: true);

    public PlayerSwitch MusicStatus { get; } = new("isMusicEnabled", isOn: true);

    public PlayerSwitch VibrateStatus { get; } = new("isVibrateEnabled", isOn: false);

    public PlayerSwitch Touch3DStatus { get; } = new("is3DTouchEnabled", isOn: false);
}
