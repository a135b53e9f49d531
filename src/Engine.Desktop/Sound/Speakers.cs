using System.Diagnostics;
using Marrowbloom.Engine.Desktop.Platform;
using Marrowbloom.Engine.Sound;
using Microsoft.Xna.Framework.Audio;

namespace Marrowbloom.Engine.Desktop.Sound;

/// <summary>Plays the game's sounds on the machine's speakers. Effects are loaded when first heard, and kept.</summary>
public sealed class Speakers : ISoundDevice
{
    /// <summary>Seconds from which a sound is read while it plays, so that music takes no memory.</summary>
    private const double Long = 10;

    private readonly string _content;
    private readonly Action<string> _log;
    private readonly Dictionary<string, SoundEffect?> _effects = [];
    private readonly SilentDevice _silence = new(static () => Stopwatch.GetElapsedTime(0).TotalSeconds);

    private Speakers(string content, Action<string> log) => (_content, _log) = (content, log);

    /// <summary>The speakers, or null on a machine without any, which is told to the log.</summary>
    /// <param name="content">The folder of the game's content.</param>
    /// <param name="log">Learns of missing speakers and broken files.</param>
    public static Speakers? Open(string content, Action<string> log)
    {
        try
        {
            Alsa.Quieten();
            SoundEffect.Initialize();
            return new Speakers(content, log);
        }
        catch (NoAudioHardwareException)
        {
            log("No sound device was found, the game plays without sound. Connect speakers or start the sound service, then start anew.");
            return null;
        }
    }

    public ISoundVoice Start(SoundTake take, double volume, bool loops)
    {
        var file = Path.Combine(_content, take.File);
        try
        {
            if (take.Length >= Long) return new StreamedVoice(file, volume, loops);
            if (!_effects.TryGetValue(file, out var effect)) _effects[file] = effect = Load(file);
            if (effect != null) return new LoadedVoice(effect, volume, loops);
        }
        catch (IOException fault)
        {
            _log($"The sound file '{file}' can't be read: {fault.Message}");
        }
        catch (InstancePlayLimitException)
        {
            // far more starts in one frame than the device takes: nobody misses this one
        }
        return _silence.Start(take, volume, loops);
    }

    private SoundEffect? Load(string file)
    {
        try
        {
            return SoundEffect.FromFile(file);
        }
        catch (Exception fault) when (fault is IOException or ArgumentException or NotSupportedException)
        {
            _log($"The sound file '{file}' can't be read: {fault.Message}");
            return null;
        }
    }
}
