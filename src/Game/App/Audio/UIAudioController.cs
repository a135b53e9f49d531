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
    private bool _isMusicWanted;

    private SoundSource Music => Host.Sound.Music;

    public void PlayPopupSound() => Host.Sound.Play("popupTransitionin");

    public void PlayDespawnSound() => Host.Sound.Play("popupTransitionout");

    /// <summary>Starts the music of menu or map softly, once the player wants any. If it plays, it goes on.</summary>
    public void EnableBGSoundForUI(string name)
    {
        Music.Clip = Host.Music.Find(name);
        _isMusicWanted = true;
        if (AudioManager.Instance.MusicStatus.IsOn && !Music.IsPlaying)
            StartMusic();
    }

    /// <summary>Ends the music of menu and map: a level has its own.</summary>
    public void DisableBGSoundForUI()
    {
        _isMusicWanted = false;
        StopMusic();
    }

    /// <summary>Lets the music fade away: the level is won.</summary>
    public void FadeOutBGSound(double seconds)
    {
        _isMusicWanted = false;
        _musicFade?.Stop();
        _musicFade = Count(Music.Volume, 0, seconds, volume => Music.Volume = volume).OnEnd(Music.Stop);
    }

    /// <summary>A won level's music: an opening, then a loop until <see cref="EndLevelCompleteLoopMusic"/>.</summary>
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
        Listen(AudioManager.Instance.MusicStatus.Changed, TurnMusic);
    }

    private void TurnMusic(bool isOn)
    {
        if (!isOn)
            StopMusic();
        else if (_isMusicWanted && !Music.IsPlaying)
            StartMusic();
    }

    private void StartMusic()
    {
        _musicFade?.Stop();
        _musicFade = Count(0.3, 1, 2.5, volume => Music.Volume = volume);
        Music.Volume = 0.3;
        Music.Play();
    }

    private void StopMusic()
    {
        _musicFade?.Stop();
        Music.Stop();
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
