using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Sound;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Spare.Parts;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Tests.Screens;

namespace Marrowbloom.Game.Tests.App;

public sealed class AudioTests
{
    private readonly GameHost _host = new();

    private SoundSource Music => _host.Sound.Music;

    [Fact]
    public void Music_fades_in_and_follows_its_switch()
    {
        GameStart.Prepare(_host);
        StackManager.Instance.SpawnUIScreen("MainMenu");
        _host.Run(0.25);
        Assert.True(Music.IsPlaying);
        Assert.InRange(Music.Volume, 0.3, 0.35);
        _host.Run(2.5);
        Assert.Equal(1, Music.Volume);

        StackManager.Instance.SpawnUIScreen("Settings");
        _host.Run(1);
        _host.TapPicture("ui/toggle-on"); // the upper one
        Assert.False(_host.Sound.AreEffectsOn);
        Assert.Equal(1, _host.Preferences.Get("isSoundEnabled", 0));
        Assert.True(Music.IsPlaying);
        AudioManager.Instance.MusicStatus.Toggle();
        Assert.False(Music.IsPlaying);
        Assert.Equal(1, _host.Preferences.Get("isMusicEnabled", 0));

        // on and off quickly: the first fade must not go on below the second
        AudioManager.Instance.MusicStatus.Toggle();
        _host.Run(1);
        AudioManager.Instance.MusicStatus.Toggle();
        AudioManager.Instance.MusicStatus.Toggle();
        Assert.Equal(0.3, Music.Volume);
        _host.Run(0.5);
        Assert.InRange(Music.Volume, 0.3, 0.6);
    }

    [Fact]
    public void An_objects_own_sound_and_music_follow_their_switches_and_end_when_it_hides()
    {
        var heard = new HeardSounds();
        var host = new GameHost(new HostOptions { OpenSound = () => heard });
        GameStart.Prepare(host);
        var thing = new GameObject(host.Root);
        var music = thing.Add(new PlaySounds("EpisodeBG"));
        var sound = thing.Add(new S_playAudio("TapSound") { PlayDelay = 0.5, AudioDelay = 1 });
        int Taps() => heard.Takes.Count(host.Sound.Find("TapSound")!.Takes.Contains);

        host.Run(2);
        Assert.Equal((2, true), (Taps(), music.IsPlaying));
        sound.PlayAudioFish();
        Assert.Equal(2, Taps());
        sound.PlayAudioFish();
        Assert.Equal(3, Taps());

        AudioManager.Instance.SoundStatus.Toggle();
        AudioManager.Instance.MusicStatus.Toggle();
        host.Run(2);
        Assert.Equal((3, false), (Taps(), music.IsPlaying));

        thing.IsOn = false;
        AudioManager.Instance.SoundStatus.Toggle();
        AudioManager.Instance.MusicStatus.Toggle();
        host.Run(2);
        Assert.Equal((3, false), (Taps(), music.IsPlaying));
    }

    [Fact]
    public void One_piece_of_music_fades_before_the_next_begins()
    {
        GameStart.Prepare(_host);
        StackManager.Instance.SpawnUIScreen("MainMenu");
        _host.Run(3);
        UIAudioController.Instance.EnableBGSoundForUI("EpisodeBG");
        UIAudioController.Instance.EnableBGSoundForUI("EpisodeBG"); // asked for by two windows
        _host.Run(0.25);
        Assert.Equal("MainManuBG", Music.Clip!.Name);
        Assert.InRange(Music.Volume, 0, 0.5);
        _host.Run(0.1);
        Assert.Equal("EpisodeBG", Music.Clip!.Name);
        _host.Run(2.5);
        Assert.Equal(1, Music.Volume);

        // turned off in mid-change, it must stay silent
        UIAudioController.Instance.DisableBGSoundForUI();
        AudioManager.Instance.MusicStatus.Toggle();
        AudioManager.Instance.MusicStatus.Toggle();
        _host.Run(1);
        Assert.False(Music.IsPlaying);
    }
}
