using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Spare.Parts;

/// <summary>The sound of an object, heard from when it shows: once, without end, or again and again.</summary>
public sealed class S_playAudio(string audioClip) : Component
{
    private int _calls;

    public bool LoopingEnabled { get; init; }

    /// <summary>Seconds until it is first heard.</summary>
    public double PlayDelay { get; init; }

    /// <summary>Seconds from one time to the next; 0: it does not come again.</summary>
    public double AudioDelay { get; init; }

    /// <summary>For the beat of an animation: it is heard at every second call.</summary>
    public void PlayAudioFish()
    {
        if (Host.Sound.AreEffectsOn && ++_calls % 2 == 0)
            Host.Sound.Play(audioClip);
    }

    protected override void OnShow()
    {
        if (AudioDelay > 0)
            Every(PlayDelay, AudioDelay, Play, nameof(Play));
        else
            After(PlayDelay, Play, nameof(Play));
    }

    protected override void OnHide() => Cancel(nameof(Play));

    private void Play()
    {
        if (!Host.Sound.AreEffectsOn)
            return;
        Sound.Clip = Host.Sound.Find(audioClip);
        Sound.Loops = LoopingEnabled && AudioDelay <= 0;
        Sound.Play();
    }
}
