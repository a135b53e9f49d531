namespace Marrowbloom.Engine.Sound;

/// <summary>What plays sounds: the speakers, or nothing but a clock.</summary>
public interface ISoundDevice
{
    ISoundVoice Start(SoundTake take, double volume, bool loops);

    /// <summary>A voice for a short take, made in advance; nothing where the device can't keep one.</summary>
    IKeptVoice? Keep(SoundTake take) => null;
}
