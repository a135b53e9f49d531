namespace Marrowbloom.Engine.Desktop.Sound;

/// <summary>A sound of the content, read bit by bit: samples of 16 bits, the channels in turn.</summary>
internal abstract class SoundFile : IDisposable
{
    public int Rate { get; protected init; }

    public int Channels { get; protected init; }

    /// <summary>Samples of all channels together.</summary>
    public int Length { get; protected init; }

    /// <summary>Whether this says that a file is missing or broken, or was while it played.</summary>
    public static bool IsFault(Exception error) => error
        is IOException or UnauthorizedAccessException or ArgumentException or InvalidDataException or FormatException;

    public static SoundFile Open(string path)
    {
        var file = File.OpenRead(path);
        try
        {
            return Path.GetExtension(path) == ".ogg" ? new OggFile(file) : new WavFile(file);
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }

    /// <summary>Fills the room, and says how far it came if the sound has ended.</summary>
    public abstract int Read(Span<short> samples);

    /// <summary>The next sample to be read is the first.</summary>
    public abstract void Rewind();

    /// <summary>Fills the room, from the beginning again where the sound ends.</summary>
    public int ReadLooping(Span<short> samples)
    {
        var count = Read(samples);
        while (count < samples.Length)
        {
            Rewind();
            var more = Read(samples[count..]);
            if (more == 0)
                break;
            count += more;
        }
        return count;
    }

    public abstract void Dispose();
}
