using System.Diagnostics;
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
        var effect = _speakers.Start(new SoundTake("short.wav", 0.3), 1, loops: false);
        var hum = _speakers.Start(new SoundTake("short.wav", 0.3), 0.5, loops: true);
        // what is said to be long is read while it plays
        var piece = _speakers.Start(new SoundTake("music.wav", 60), 1, loops: false);
        var music = _speakers.Start(new SoundTake("music.wav", 60), 1, loops: true);
        var paused = _speakers.Start(new SoundTake("short.wav", 0.3), 1, loops: false);
        paused.SetPaused(true);

        Run(0.1);
        Assert.All([effect, hum, piece, music, paused], voice => Assert.False(voice.IsOver));
        Run(2.5);
        Assert.All([effect, piece], voice => Assert.True(voice.IsOver));
        Assert.All([hum, music, paused], voice => Assert.False(voice.IsOver));

        music.Stop();
        hum.Stop();
        paused.SetPaused(false);
        Run(1);
        Assert.All([hum, music, paused], voice => Assert.True(voice.IsOver));
        music.SetVolume(0.5);
        music.SetPaused(true);
        Assert.Empty(_log);
    }

    [Fact]
    public void A_broken_file_is_silent_for_its_time_and_told_once()
    {
        File.WriteAllText(Path.Combine(_folder, "broken.wav"), "no sound");
        var voice = _speakers.Start(new SoundTake("broken.wav", 0.2), 1, loops: false);
        _speakers.Start(new SoundTake("broken.wav", 0.2), 1, loops: false);
        Assert.False(voice.IsOver);
        Run(0.3);
        Assert.True(voice.IsOver);
        Assert.Contains("broken.wav", Assert.Single(_log));

        Assert.False(_speakers.Start(new SoundTake("missing.wav", 60), 1, loops: true).IsOver);
        Assert.Equal(2, _log.Count);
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
