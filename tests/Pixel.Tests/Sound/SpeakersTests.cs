using System.Diagnostics;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Desktop.Sound;
using Marrowbloom.Engine.Sound;
using Microsoft.Xna.Framework;

namespace Marrowbloom.Pixel.Tests.Sound;

/// <summary>The real device on a driver that takes sound at its pace and lets nobody hear it.</summary>
public sealed class SpeakersTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("marrowbloom-sound-").FullName;
    private readonly List<string> _log = [];
    private readonly Speakers _speakers;

    public SpeakersTests() => _speakers = Speakers.Open(_folder, _log.Add)!;

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void Sounds_last_as_long_as_their_files_and_loops_go_on()
    {
        WriteWave("short.wav", seconds: 0.3);
        WriteWave("music.wav", seconds: 0.7);
        // long enough for a busy machine to pause it in time, and shorter than the wait below
        WriteWave("long.wav", seconds: 1.3);
        var start = Stopwatch.GetTimestamp();
        var effect = _speakers.Start(new SoundTake("short.wav", 0.3), 1, loops: false);
        var hum = _speakers.Start(new SoundTake("short.wav", 0.3), 0.5, loops: true);
        // what is said to be long is read while it plays
        var piece = _speakers.Start(new SoundTake("music.wav", 60), 1, loops: false);
        var music = _speakers.Start(new SoundTake("music.wav", 60), 1, loops: true);
        var paused = _speakers.Start(new SoundTake("long.wav", 1.3), 1, loops: false);
        paused.SetPaused(true);

        // a busy machine may be late, but nothing ends early
        RunUntil(() => effect.IsOver);
        Assert.True(Stopwatch.GetElapsedTime(start).TotalSeconds > 0.2);
        RunUntil(() => piece.IsOver);
        Assert.True(Stopwatch.GetElapsedTime(start).TotalSeconds > 0.5);
        Run(1);
        Assert.All([hum, music, paused], voice => Assert.False(voice.IsOver));

        music.Stop();
        hum.Stop();
        paused.SetPaused(false);
        RunUntil(() => hum.IsOver && music.IsOver && paused.IsOver);
        music.SetVolume(0.5);
        music.SetPaused(true);
        Assert.Empty(_log);
    }

    [Fact]
    public void A_broken_file_is_silent_for_its_time_and_told_once()
    {
        File.WriteAllText(Path.Combine(_folder, "broken.wav"), "no sound");
        var voice = _speakers.Start(new SoundTake("broken.wav", 1), 1, loops: false);
        _speakers.Start(new SoundTake("broken.wav", 1), 1, loops: false);
        Assert.False(voice.IsOver);
        RunUntil(() => voice.IsOver);
        Assert.Contains("broken.wav", Assert.Single(_log));

        Assert.False(_speakers.Start(new SoundTake("missing.wav", 60), 1, loops: true).IsOver);
        Assert.Equal(2, _log.Count);
    }

    [Fact]
    public void An_update_over_the_running_game_may_cost_its_music_but_nothing_else()
    {
        WriteWave("one.wav", seconds: 0.7);
        WriteWave("two.wav", seconds: 0.7);
        var music = _speakers.Start(new SoundTake("one.wav", 60) { Following = ["two.wav"] }, 1, loops: true);
        File.Delete(Path.Combine(_folder, "two.wav"));
        Run(2.5);
        Assert.False(music.IsOver);
        music.Stop();

        var file = Path.Combine(_folder, "three.ogg");
        File.Copy(Path.Combine(ContentFolder.Find(), "music", "LevelComplateEnd.ogg"), file);
        music = _speakers.Start(new SoundTake("three.ogg", 60), 1, loops: true);
        using (new FileStream(file, FileMode.Truncate, FileAccess.Write, FileShare.ReadWrite))
            RunUntil(() => music.IsOver);
        music.Stop();
    }

    [Fact]
    public void Music_outlasts_a_second_in_which_nobody_feeds_it()
    {
        WriteWave("music.wav", seconds: 5);
        var start = Stopwatch.GetTimestamp();
        var music = _speakers.Start(new SoundTake("music.wav", 60), 1, loops: true);
        FrameworkDispatcher.Update();
        using (new FileStream(Path.Combine(_folder, "music.wav"), FileMode.Truncate, FileAccess.Write, FileShare.ReadWrite))
            RunUntil(() => music.IsOver);
        Assert.True(Stopwatch.GetElapsedTime(start).TotalSeconds > 1.2);
    }

    [Fact]
    public void A_kept_voice_plays_again_without_costing_memory()
    {
        WriteWave("short.wav", seconds: 0.3);
        var voice = _speakers.Keep(new SoundTake("short.wav", 0.3))!;
        Assert.True(voice.IsOver);
        var bytes = 0L;
        for (var time = 0; time < 3; time++)
        {
            var (start, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            voice.Start(1);
            bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            RunUntil(() => voice.IsOver);
            Assert.True(Stopwatch.GetElapsedTime(start).TotalSeconds > 0.2);
            voice.Stop();
        }

        Assert.Equal(0, bytes);
    }

    private static void RunUntil(Func<bool> isDone)
    {
        for (var waits = 0; waits < 1000 && !isDone(); waits++)
            Run(0.01);
        Assert.True(isDone());
    }

    private static void Run(double seconds)
    {
        for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start).TotalSeconds < seconds; Thread.Sleep(10))
            FrameworkDispatcher.Update();
    }

    private void WriteWave(string name, double seconds)
    {
        var samples = (int)(seconds * 44100);
        using var writer = new BinaryWriter(File.Create(Path.Combine(_folder, name)));
        new WaveHeader(44100, 1).Write(writer, samples);
        writer.Write(new byte[samples * 2]);
    }
}
