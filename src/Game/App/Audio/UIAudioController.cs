using Marrowbloom.Engine.Sound;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Game.App.Audio;

/// <summary>The sounds that all windows share, the music of menu and map, and the music of a won level.</summary>
public sealed class UIAudioController : Singleton<UIAudioController>
{
    private const double OpeningOfWonLevel = 2.9;
    private const double ChangeTime = 0.3;
    private const double HoldTime = 0.2;

    private SoundSource _wonLevel = null!;
    private Tween? _musicFade;
    private double _rise;
    private SoundClip? _piece; // what is to be heard now, if the player wants music

    private SoundSource Music => Host.Sound.Music;

    public void PlayPopupSound() => Host.Sound.Play("popupTransitionin");

    public void PlayDespawnSound() => Host.Sound.Play("popupTransitionout");

    /// <summary>
    /// Starts the music of menu, map or level softly, once the player wants any. If it plays, it goes on; another piece
    /// fades away first.
    /// </summary>
    public void EnableBGSoundForUI(string name, double rise = 2.5)
    {
        _rise = rise;
        Change(Host.Music.Find(name), ChangeTime);
    }

    /// <summary>A tense loop for an armed power, in place of the level's music. No power asks for it yet.</summary>
    public void Fun() => Change(Host.Sound.Find("powerBgSound2"), ChangeTime);

    /// <summary>Ends the music of menu, map or level.</summary>
    public void DisableBGSoundForUI() => Change(null, ChangeTime);

    /// <summary>Lets the music fade away for a jingle and wait until <see cref="GoOnWithBGSound"/>.</summary>
    public void HoldBGSound()
    {
        if (Music.Clip != _piece)
            StartMusic(); // the piece before is just fading away
        _musicFade?.Stop();
        _musicFade = Fade(Music, 0, HoldTime).OnEnd(Music.Pause);
    }

    public void GoOnWithBGSound()
    {
        if (Music.Clip != _piece)
            return;
        Music.Resume();
        _musicFade?.Stop();
        _musicFade = Fade(Music, 1, HoldTime);
    }

    /// <summary>Lets the music fade away slowly: the level is won.</summary>
    public void FadeOutBGSound(double seconds) => Change(null, seconds);

    /// <summary>A won level's music: an opening, then a loop until <see cref="EndLevelCompleteLoopMusic"/>.</summary>
    public void StartLevelCompleteLoop() => Run(LevelCompleteLoop());

    public void EndLevelCompleteLoopMusic()
    {
        if (!AudioManager.Instance.MusicStatus.IsOn)
            return;
        Fade(_wonLevel, 0.6, 0.5).OnEnd(() => PlayWonLevel("LevelComplateEnd", loops: false));
    }

    public void StopLevelCompleteMusic() => Fade(_wonLevel, 0, ChangeTime).OnEnd(_wonLevel.Stop);

    protected override void OnWake() => _wonLevel = new SoundSource(Host.Sound);

    protected override void OnShow()
    {
        Host.Sound.AreEffectsOn = AudioManager.Instance.SoundStatus.IsOn;
        Listen(AudioManager.Instance.SoundStatus.Changed, isOn => Host.Sound.AreEffectsOn = isOn);
        Listen(AudioManager.Instance.MusicStatus.Changed, TurnMusic);
    }

    private void TurnMusic(bool isOn)
    {
        if (isOn && Music.IsPlaying)
            return;
        _musicFade?.Stop();
        Music.Stop();
        if (isOn)
            StartMusic();
    }

    private void Change(SoundClip? piece, double seconds)
    {
        if (piece == _piece)
            return;
        _piece = piece;
        _musicFade?.Stop();
        if (Music.IsPlaying)
            _musicFade = Fade(Music, 0, seconds).OnEnd(StartMusic);
        else
            StartMusic();
    }

    private void StartMusic()
    {
        Music.Clip = _piece;
        if (_piece is null || !AudioManager.Instance.MusicStatus.IsOn)
            return;
        Music.Volume = 0.3;
        Music.Play();
        _musicFade = Fade(Music, 1, _rise);
    }

    private Tween Fade(SoundSource source, double volume, double seconds) =>
        Count(source.Volume, volume, seconds, now => source.Volume = now);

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
