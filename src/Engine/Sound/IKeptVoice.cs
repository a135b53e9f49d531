namespace Marrowbloom.Engine.Sound;

/// <summary>A voice that plays again and again. It begins as over, and stopping it frees nothing.</summary>
public interface IKeptVoice : ISoundVoice
{
    /// <summary>Plays it from its start.</summary>
    void Start(double volume);
}
