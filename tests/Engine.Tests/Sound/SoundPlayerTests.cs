using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Sound;

namespace Marrowbloom.Engine.Tests.Sound;

public sealed class SoundPlayerTests
{
    private readonly SoundBank _bank = SoundBank.Read(new StringReader("""
        Pop|pop sound	once	Pop.wav	0.3	Pop#2.wav	0.4	Pop#3.wav	0.5
        Fan	loop	Fan.wav	2
        Long	once	Long.wav	60
        Song	loop	Song.ogg	60	Song#2.ogg	50
        Tap	vary	Tap.wav	0.3	Tap#2.wav	0.3	Tap#3.wav	0.3
        """), "sounds");

    private readonly RecordingDevice _device;
    private readonly SoundPlayer _player;
    private double _now;

    public SoundPlayerTests()
    {
        _device = new RecordingDevice(() => _now);
        _player = new SoundPlayer(_device, _bank, () => _now);
    }

    [Fact]
    public void Takes_go_round_while_a_sound_follows_itself()
    {
        foreach (var time in new[] { 0, 0.02, 0.05, 0.8, 1.5, 2.4, 2.45 })
        {
            _now = time;
            _player.Play("POP SOUND");
        }
        _now = 2.5;
        _player.Play(_bank.Find("Pop"), take: 2);
        _player.Play("unknown");

        Assert.Equal(["Pop", "Pop#2", "Pop#3", "Pop", "Pop", "Pop#2", "Pop#3"], _device.Started);
    }

    [Fact]
    public void Variants_go_round_however_long_it_was_and_soften_over_themselves()
    {
        _player.Keep("Tap"); // which is no start
        foreach (var time in new[] { 0, 60, 60.1, 200 })
        {
            _now = time;
            _player.Play("Tap");
        }

        Assert.Equal(["Tap", "Tap#2", "Tap#3", "Tap"], _device.Started);
        Assert.Equal([1, 1, 0.82, 1], _device.Volumes.Select(volume => Math.Round(volume, 2)));
    }

    [Fact]
    public void A_loop_in_several_files_begins_with_another_one_each_time_and_plays_them_all()
    {
        var source = new SoundSource(_player) { Clip = _bank.Find("Song") };
        for (var i = 0; i < 3; i++)
        {
            _now += 100;
            source.Play();
        }

        Assert.Equal(["Song", "Song#2", "Song"], _device.Started);
        Assert.Equal(["sounds/Song.ogg"], _bank.Find("Song")!.Takes[1].Following);
        Assert.Empty(_bank.Find("Pop")!.Takes[0].Following);
    }

    [Fact]
    public void A_sound_without_takes_softens_over_itself()
    {
        foreach (var time in new[] { 0, 0.1, 0.2, 0.3, 70 })
        {
            _now = time;
            _player.Play("Long", 0.8);
            _player.Play("Pop", 0.8);
        }

        Assert.Equal([0.8, 0.65, 0.57, 0.51, 0.8], _device.Volumes.Where((_, i) => i % 2 == 0).Select(volume => Math.Round(volume, 2)));
        Assert.All(_device.Volumes.Where((_, i) => i % 2 == 1), volume => Assert.Equal(0.8, volume));
    }

    [Fact]
    public void The_oldest_effect_gives_way_and_sources_stay()
    {
        var source = new SoundSource(_player) { Clip = _bank.Find("Fan") };
        source.Play();
        for (var i = 0; i < 32; i++)
        {
            _now += 0.05;
            _player.Play("Long");
        }

        Assert.True(source.IsPlaying);
        Assert.Equal(32, _device.Voices.Count(voice => !voice.IsOver));
        Assert.True(_device.Voices[1].IsOver);
        Assert.False(_device.Voices[2].IsOver);
    }

    [Fact]
    public void A_source_ends_with_its_clip_and_stops_for_another()
    {
        var source = new SoundSource(_player) { Clip = _bank.Find("Pop") };
        source.Play();
        _now = 0.29;
        Assert.True(source.IsPlaying);
        _now = 0.3;
        Assert.False(source.IsPlaying);

        source.Clip = _bank.Find("Fan");
        Assert.False(source.IsPlaying);
        source.Play();
        _now = 100;
        Assert.True(source.IsPlaying);
        source.Clip = _bank.Find("Pop");
        Assert.False(source.IsPlaying);
        Assert.True(_device.Voices[^1].IsOver);
    }

    [Fact]
    public void A_pause_keeps_what_is_left()
    {
        _player.Play("Pop");
        var music = _player.Music;
        music.Clip = _bank.Find("Long");
        music.Play();
        music.Pause();
        _now = 0.1;
        _player.Pause();
        _now = 50;
        _player.Resume();
        _now = 50.1;
        Assert.False(_device.Voices[0].IsOver);
        Assert.False(music.IsPlaying);
        _now = 50.21;
        Assert.True(_device.Voices[0].IsOver);

        music.Resume();
        _now = 110.2;
        Assert.True(music.IsPlaying);
        _now = 110.22;
        Assert.False(music.IsPlaying);
    }

    [Fact]
    public void A_component_falls_silent_when_it_hides()
    {
        var host = new GameHost();
        var box = new GameObject(host.Root);
        var fan = box.Add(new Fan());
        host.Run(1);
        Assert.True(fan.IsHeard);
        box.IsOn = false;
        Assert.False(fan.IsHeard);
        box.IsOn = true;
        Assert.False(fan.IsHeard);
    }

    private sealed class Fan : Component
    {
        public bool IsHeard => Sound.IsPlaying;

        protected override void OnWake()
        {
            Sound.Clip = new SoundClip("fan", loops: true, [new SoundTake("fan.wav", 0.5)]);
            Sound.Play();
        }
    }

    private sealed class RecordingDevice(Func<double> clock) : ISoundDevice
    {
        private readonly SilentDevice _silent = new(clock);

        public List<string> Started { get; } = [];

        public List<double> Volumes { get; } = [];

        public List<ISoundVoice> Voices { get; } = [];

        public ISoundVoice Start(SoundTake take, double volume, bool loops)
        {
            Started.Add(Path.GetFileNameWithoutExtension(take.File));
            Volumes.Add(volume);
            Voices.Add(_silent.Start(take, volume, loops));
            return Voices[^1];
        }
    }
}
