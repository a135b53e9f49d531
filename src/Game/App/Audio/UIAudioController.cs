using Marrowbloom.Engine.Sound;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Game.App.Audio;

/// <summary>The sounds that all windows share, the music of menu and map, and the music of a won level.</summary>
public sealed class UIAudioController : Singleton<UIAudioController>
{
    private const double OpeningOfWonLevel = 2.9;

    private SoundSource _wonLevel = null!;
    private Tween? _musicFade;

    private SoundSource Music => Host.Sound.Music;

    public void PlayButtonTapSound() => Host.Sound.Play("ButtonTapSound");

    public void PlayPopupSound() => Host.Sound.Play("popupTransitionin");

    public void PlayDespawnSound() => Host.Sound.Play("popupTransitionout");

    /// <summary>Chooses the music of menu or map and starts it, if the player wants music.</summary>
    public void PlayMusic(string name)
    {
        Music.Clip = Host.Music.Find(name);
        EnableBGSoundForUI();
    }

    /// <summary>Starts the chosen music softly. Music that plays goes on.</summary>
    public void EnableBGSoundForUI()
    {
        if (!AudioManager.Instance.MusicStatus.IsOn || Music.IsPlaying)
            return;
        _musicFade?.Stop();
        _musicFade = Count(0.3, 1, 2.5, volume => Music.Volume = volume);
        Music.Volume = 0.3;
        Music.Play();
    }

    public void DisableBGSoundForUI()
    {
        _musicFade?.Stop();
        Music.Stop();
    }

    /// <summary>The won level's music: its opening, then its loop until <see cref="EndLevelCompleteLoopMusic"/>.</summary>
    public void StartLevelCompleteLoop() => Run(LevelCompleteLoop());

    public void EndLevelCompleteLoopMusic()
    {
        if (!AudioManager.Instance.MusicStatus.IsOn)
            return;
        Count(_wonLevel.Volume, 0.6, 0.5, volume => _wonLevel.Volume = volume)
            .OnEnd(() => PlayWonLevel("LevelComplateEnd", loops: false));
    }

    public void StopLevelCompleteMusic() => _wonLevel.Stop();

    protected override void OnWake() => _wonLevel = new SoundSource(Host.Sound);

    protected override void OnShow()
    {
        Host.Sound.AreEffectsOn = AudioManager.Instance.SoundStatus.IsOn;
        Listen(AudioManager.Instance.SoundStatus.Changed, isOn => Host.Sound.AreEffectsOn = isOn);
    }

    private IEnumerator<Wait> LevelCompleteLoop()
    {
        if (!AudioManager.Instance.MusicStatus.IsOn)
            yield break;
        PlayWonLevel("LevelComplateStart", loops: false);
        var opening = _wonLevel.Clip;
        yield return Wait.Seconds(OpeningOfWonLevel);
        if (_wonLevel.Clip == opening)
            PlayWonLevel("LevelComplateMiddleLoop", loops: true);
    }

    private void PlayWonLevel(string name, bool loops)
    {
        _wonLevel.Clip = Host.Music.Find(name);
        _wonLevel.Volume = 1;
        _wonLevel.Loops = loops;
        _wonLevel.Play();
    }
}
