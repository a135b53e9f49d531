using Marrowbloom.Engine.Sound;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>A sound device that only notes which takes were started. Their voices end when they are stopped.</summary>
internal sealed class HeardSounds : ISoundDevice
{
    private readonly SilentDevice _silent = new(() => 0);

    public List<SoundTake> Takes { get; } = [];

    public List<ISoundVoice> Voices { get; } = [];

    public ISoundVoice Start(SoundTake take, double volume, bool loops)
    {
        Takes.Add(take);
        Voices.Add(_silent.Start(take, volume, loops));
        return Voices[^1];
    }
}
