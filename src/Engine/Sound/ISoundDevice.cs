namespace Marrowbloom.Engine.Sound;

/// <summary>What plays sounds: the speakers, or nothing but a clock.</summary>
public interface ISoundDevice
{
    ISoundVoice Start(SoundTake take, double volume, bool loops);
}
