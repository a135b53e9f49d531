using System.Globalization;

namespace Marrowbloom.Engine.Sound;

/// <summary>
/// All clips of one folder by name, case ignored. Effects and music are two banks, since a name may stand in both.
/// </summary>
/// <param name="clips">The clips by every name that leads to them.</param>
/// <param name="missing">Told once of each name that was asked for and is not there.</param>
public sealed class SoundBank(IReadOnlyDictionary<string, SoundClip> clips, Action<string>? missing = null)
{
    private readonly Dictionary<string, SoundClip> _clips = new(clips, StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<SoundClip, SoundClip> _replaced = [];
    private readonly HashSet<string> _missing = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Every name with its clip; names that share a sound lead to the same one.</summary>
    public IReadOnlyDictionary<string, SoundClip> Clips => _clips;

    public SoundClip? Find(string name)
    {
        if (_clips.TryGetValue(name, out var clip))
            return _replaced.GetValueOrDefault(clip, clip);
        if (_missing.Add(name))
            missing?.Invoke(name);
        return null;
    }

    /// <summary>Lets another recording play for one of the <see cref="Clips"/>, under each of its names.</summary>
    public void Replace(string name, SoundTake take)
    {
        var clip = _clips[name];
        _replaced[clip] = new SoundClip(clip.Name, clip.Loops, [take]);
    }

    /// <summary>Every name leads to its packaged clip again.</summary>
    public void RestoreAll() => _replaced.Clear();

    /// <summary>
    /// Reads the index that the content build writes beside the files, a line a sound, in columns parted by tabs:
    /// its names parted by "|", "loop", "vary" or "once", then file and seconds of each take. The takes of a loop follow
    /// each other, and it begins with another one each time.
    /// </summary>
    /// <param name="index">The index.</param>
    /// <param name="folder">Where the files lie below the content folder.</param>
    /// <param name="missing">Told once of each name that was asked for and is not there.</param>
    public static SoundBank Read(TextReader index, string folder, Action<string>? missing = null)
    {
        var clips = new Dictionary<string, SoundClip>(StringComparer.OrdinalIgnoreCase);
        while (index.ReadLine() is { } line)
        {
            var cells = line.Split('\t');
            var names = cells[0].Split('|');
            var loops = cells[1] == "loop";
            var files = cells[2..].Where((_, i) => i % 2 == 0).Select(file => $"{folder}/{file}").ToArray();
            var takes = files.Select((file, i) =>
                new SoundTake(file, double.Parse(cells[3 + 2 * i], CultureInfo.InvariantCulture))
                {
                    Following = loops ? [.. files[(i + 1)..], .. files[..i]] : [],
                }).ToArray();
            var clip = new SoundClip(names[0], loops, takes) { Varies = loops || cells[1] == "vary" };
            foreach (var name in names)
                clips.Add(name, clip);
        }
        return new SoundBank(clips, missing);
    }
}
