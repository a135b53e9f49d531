using Marrowbloom.Engine.Sound;

namespace Marrowbloom.ContentBuilder.Sound.Synthesis;

/// <summary>A finished sound: one channel or two of equal length.</summary>
internal sealed class Wave(params double[][] channels)
{
    /// <summary>Samples a second.</summary>
    public const int Rate = 44100;

    // effects hold nothing above 14 kHz
    private const int StoredRate = 32000;

    // samples on either side that shape one between them
    private const int Reach = 24;

    public IReadOnlyList<double[]> Channels { get; } = channels;

    public int Length { get; private init; } = channels[0].Length;

    /// <summary>Where it begins in its channels: a part of a longer piece knows what stands around it.</summary>
    public int Start { get; private init; }

    public double Seconds => Length / (double)Rate;

    /// <summary>A stretch of it, to be packed by itself.</summary>
    public Wave Part(int start, int length) => new([.. Channels]) { Start = start, Length = length };

    /// <summary>Writes a WAV file of 16 bits, with no more samples a second than its heights need.</summary>
    public void Save(BinaryWriter writer, bool loops)
    {
        var length = (int)Math.Round(Length * (double)StoredRate / Rate);
        new WaveHeader(StoredRate, Channels.Count).Write(writer, length);
        for (var i = 0; i < length; i++)
        {
            foreach (var channel in Channels)
            {
                var sample = Between(channel, i * (double)Length / length, loops);
                writer.Write((short)Math.Round(Math.Clamp(sample, -1, 1) * short.MaxValue));
            }
        }
    }

    // what lies between the samples, without the heights that the stored rate can't hold
    private static double Between(double[] channel, double place, bool loops)
    {
        const double Share = (double)StoredRate / Rate;
        var first = (int)Math.Floor(place);
        var sum = 0.0;
        for (var i = first - Reach + 1; i <= first + Reach; i++)
        {
            var at = loops ? ((i % channel.Length) + channel.Length) % channel.Length : i;
            if (at < 0 || at >= channel.Length)
                continue;
            var distance = Math.PI * (place - i);
            var wave = distance == 0 ? 1 : Math.Sin(distance * Share) / (distance * Share);
            sum += channel[at] * Share * wave * (0.5 + 0.5 * Math.Cos(distance / Reach));
        }

        return sum;
    }
}
