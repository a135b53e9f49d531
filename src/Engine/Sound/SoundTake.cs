namespace Marrowbloom.Engine.Sound;

/// <summary>One recording of a clip: its file below the content folder and its length in seconds.</summary>
public sealed record SoundTake(string File, double Length)
{
    /// <summary>The files that a loop goes on with before it comes back to this one.</summary>
    public IReadOnlyList<string> Following { get; init; } = [];

    /// <summary>Tells apart the editions of a file that may change while the game runs.</summary>
    public DateTime Written { get; private init; }

    /// <summary>Measures a WAV file that lies elsewhere, by its full path.</summary>
    /// <exception cref="IOException">It is missing, or nothing that the game can play.</exception>
    public static SoundTake OfWave(string path)
    {
        using var file = System.IO.File.OpenRead(path);
        var header = WaveHeader.Read(file);
        return new SoundTake(path, (double)header.Samples / header.Channels / header.Rate)
        {
            Written = System.IO.File.GetLastWriteTimeUtc(path),
        };
    }
}
