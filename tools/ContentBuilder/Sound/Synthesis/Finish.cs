namespace Marrowbloom.ContentBuilder.Sound.Synthesis;

/// <summary>
/// What happens to every sound at the end: the room, a soft top and bottom, one loudness a family, a clean end. A sound
/// whose figures come out wrong is refused, since nobody listens to every build.
/// </summary>
internal static class Finish
{
    private const double RoomTail = 1.2;
    private const int LoudestPart = 4410;

    /// <summary>Samples after which room and filters have forgotten what came before. A loop's start sounds as if the
    /// loop had been running for that long.</summary>
    private const int Memory = 5 * Wave.Rate;

    // the end of a sound: where it can't be heard any more, a little air, and a short fade
    private const double Silence = 0.0007;
    private const int Air = 220;
    private const int Fade = 440;

    private const double LongestEffect = 10;
    private const double MostMissing = 3;

    /// <summary>Finishes an effect in one channel.</summary>
    /// <param name="mix">Its layers together; used up.</param>
    /// <param name="loudness">What the ear is to hear in its loudest tenth of a second, in dB.</param>
    /// <param name="loop">Samples after which it begins anew, or null.</param>
    public static Wave Effect(Mix mix, double loudness, int? loop)
    {
        AddRoom(mix, Room.Effects, loop);
        var sound = mix.Left[..mix.Length];
        for (var i = 0; i < sound.Length; i++)
            sound[i] = (sound[i] + mix.Right[i]) / 2;
        Soften(sound, loop != null);
        Level(Ear.Loudest(LoudestPart, sound), loudness, peak: 0.7, sound);
        if (sound.Length > (LongestEffect + RoomTail) * Wave.Rate)
            throw new SourceException($"it lasts longer than {LongestEffect} s");
        if (loop == null)
            return new Wave(Cut(sound, End(sound)));
        CheckJoin(sound);
        return new Wave(sound);
    }

    /// <summary>Finishes a score in two channels.</summary>
    /// <param name="mix">Its notes together; used up.</param>
    /// <param name="loudness">What the ear is to hear over the written length, in dB.</param>
    /// <param name="written">Samples that its bars last.</param>
    /// <param name="loops">Whether it begins anew after them.</param>
    /// <param name="length">Samples after which it is cut, or null.</param>
    public static Wave Music(Mix mix, double loudness, int written, bool loops, int? length)
    {
        mix.Reach(Math.Max(written, length ?? 0)); // the last bars may rest
        AddRoom(mix, Room.Music, loops ? written : null);
        var (left, right) = (mix.Left[..mix.Length], mix.Right[..mix.Length]);
        Soften(left, loops);
        Soften(right, loops);
        Level(Ear.Over(written, left, right), loudness, peak: 0.8, left, right);
        if (loops)
        {
            CheckJoin(left);
            CheckJoin(right);
            return new Wave(left, right);
        }
        var end = length ?? Math.Max(End(left), End(right));
        return new Wave(Cut(left, end), Cut(right, end));
    }

    private static void AddRoom(Mix mix, double ring, int? loop)
    {
        if (loop is { } length)
            mix.Fold(length);
        else
            mix.Reach(mix.Length + (int)(RoomTail * Wave.Rate));

        var room = new Room(ring);
        if (loop != null)
            for (var i = -Memory; i < 0; i++)
                room.Next(mix.Send[Wrap(i, mix.Length)], out _, out _);
        for (var i = 0; i < mix.Length; i++)
        {
            room.Next(mix.Send[i], out var left, out var right);
            mix.Left[i] += left;
            mix.Right[i] += right;
        }
    }

    /// <summary>Takes off the rumble below and the harshness above; what a struck thing says at first stays.</summary>
    private static void Soften(double[] sound, bool loops)
    {
        var (bottom, top) = (new Filter(Filter.Flat, 40), new Filter(Filter.Flat, 14_000));
        if (loops)
        {
            for (var i = -Memory; i < 0; i++)
                top.Low(bottom.High(sound[Wrap(i, sound.Length)]));
        }
        for (var i = 0; i < sound.Length; i++)
            sound[i] = top.Low(bottom.High(sound[i]));
    }

    private static int Wrap(int i, int length) => (i % length + length) % length;

    private static void Level(double heard, double loudness, double peak, params double[][] channels)
    {
        if (heard is not (> 1e-6 and < 1e6))
            throw new SourceException("it is silent");
        var gain = Math.Pow(10, loudness / 20) / heard;
        var highest = gain * channels.Max(channel => channel.Max(Math.Abs));
        if (highest > peak)
        {
            gain *= peak / highest;
            var missing = 20 * Math.Log10(highest / peak);
            if (missing > MostMissing)
                throw new SourceException($"its peaks hold it {missing:0.0} dB below its loudness");
        }
        foreach (var channel in channels)
            for (var i = 0; i < channel.Length; i++)
                channel[i] *= gain;
    }

    /// <summary>From a loop's last sample to its first there must be no larger step than inside it.</summary>
    private static void CheckJoin(double[] sound)
    {
        var largest = 0.0;
        for (var i = 1; i < sound.Length; i++)
            largest = Math.Max(largest, Math.Abs(sound[i] - sound[i - 1]));
        if (Math.Abs(sound[0] - sound[^1]) > largest)
            throw new SourceException("its loop clicks where it joins");
    }

    private static int End(double[] sound) =>
        Math.Min(sound.Length, Array.FindLastIndex(sound, x => Math.Abs(x) >= Silence) + 1 + Air);

    private static double[] Cut(double[] sound, int end)
    {
        var cut = sound[..end];
        var fade = Math.Min(Fade, end);
        for (var i = 0; i < fade; i++)
            cut[end - 1 - i] *= 0.5 - 0.5 * Math.Cos(Math.PI * i / fade);
        return cut;
    }
}
