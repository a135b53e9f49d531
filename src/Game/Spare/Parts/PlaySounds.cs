using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Audio;

namespace Marrowbloom.Game.Spare.Parts;

/// <summary>Music of an object's own. It goes round while the object shows and the player wants music.</summary>
public sealed class PlaySounds(string soundClip) : Component
{
    public bool IsPlaying => Sound.IsPlaying;

    protected override void OnShow()
    {
        Listen(AudioManager.Instance.MusicStatus.Changed, Turn);
        Turn(AudioManager.Instance.MusicStatus.IsOn);
    }

    private void Turn(bool isOn)
    {
        if (!isOn)
        {
            Sound.Stop();
        }
        else if (!Sound.IsPlaying)
        {
            Sound.Clip = Host.Music.Find(soundClip);
            Sound.Loops = true;
            Sound.Play();
        }
    }
}
