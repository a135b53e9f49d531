using Marrowbloom.Engine.Sound;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>A sound device that only notes which takes were started.</summary>
internal sealed class HeardSounds : ISoundDevice
{
    private readonly SilentDevice _silent = new(() => 0);

    public List<SoundTake> Takes { get; } = [];

    public ISoundVoice Start(SoundTake take, double volume, bool loops)
    {
        Takes.Add(take);
        return _silent.Start(take, volume, loops);
    }
}
