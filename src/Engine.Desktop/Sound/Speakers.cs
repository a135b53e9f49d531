using System.Diagnostics;
using System.Runtime.InteropServices;
using Marrowbloom.Engine.Desktop.Platform;
using Marrowbloom.Engine.Sound;
using Microsoft.Xna.Framework.Audio;

namespace Marrowbloom.Engine.Desktop.Sound;

/// <summary>Plays the game's sounds on the machine's speakers. Effects are loaded when first heard, and kept.</summary>
public sealed class Speakers : ISoundDevice
{
    /// <summary>How loud all is played, so that the loudest moments of the game have room.</summary>
    public const float Loudness = 0.7f;

    /// <summary>
    /// Seconds from which a sound is read while it plays, so that it takes no memory. Music always is.
    /// </summary>
    private const double Long = 10;

    private readonly string _content;
    private readonly Action<string> _log;
    private readonly Dictionary<SoundTake, SoundEffect?> _effects = [];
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
            SoundEffect.MasterVolume = Loudness;
            OpenAl.StayConnected();
            return new Speakers(content, log);
        }
        catch (NoAudioHardwareException)
        {
            log("No sound device was found, the game plays without sound. "
                + "Connect speakers or start the sound service, then start anew.");
            return null;
        }
    }

    public ISoundVoice Start(SoundTake take, double volume, bool loops)
    {
        var file = Path.Combine(_content, take.File);
        try
        {
            if (IsStreamed(take))
            {
                var following = take.Following.Select(next => Path.Combine(_content, next));
                return new StreamedVoice([file, .. following], volume, loops);
            }
            if (EffectOf(take) is { } effect)
            {
                var voice = new LoadedVoice(effect, loops);
                voice.Start(volume);
                return voice;
            }
        }
        catch (Exception fault) when (SoundFile.IsFault(fault))
        {
            _log($"The sound file '{file}' can't be read: {fault.Message}");
        }
        catch (InstancePlayLimitException)
        {
            // far more starts in one frame than the device takes: nobody misses this one
        }
        return _silence.Start(take, volume, loops);
    }

    public IKeptVoice? Keep(SoundTake take) =>
        !IsStreamed(take) && EffectOf(take) is { } effect
            ? new LoadedVoice(effect, loops: false) { IsKept = true } : null;

    private static bool IsStreamed(SoundTake take) => take.Length >= Long || Path.GetExtension(take.File) == ".ogg";

    private SoundEffect? EffectOf(SoundTake take) =>
        _effects.TryGetValue(take, out var effect) ? effect : _effects[take] = Load(Path.Combine(_content, take.File));

    private SoundEffect? Load(string file)
    {
        try
        {
            using var sound = SoundFile.Open(file);
            var samples = new byte[sound.Length * sizeof(short)];
            sound.Read(MemoryMarshal.Cast<byte, short>(samples.AsSpan()));
            return new(sound.Channels == 1 ? ForBothSides(samples) : samples, sound.Rate, AudioChannels.Stereo);
        }
        catch (Exception fault) when (SoundFile.IsFault(fault))
        {
            _log($"The sound file '{file}' can't be read: {fault.Message}");
            return null;
        }
    }

    // the device sets a sound with one channel into the room before the player, 4.5 dB softer than music
    private static byte[] ForBothSides(byte[] samples)
    {
        var both = new byte[samples.Length * 2];
        var from = MemoryMarshal.Cast<byte, short>(samples.AsSpan());
        var to = MemoryMarshal.Cast<byte, short>(both.AsSpan());
        for (var i = 0; i < from.Length; i++)
            to[2 * i] = to[2 * i + 1] = from[i];
        return both;
    }
}
