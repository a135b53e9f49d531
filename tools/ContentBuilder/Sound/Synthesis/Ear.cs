namespace Marrowbloom.ContentBuilder.Sound.Synthesis;

/// <summary>What the ear makes of a sound: little of the depths, more of the heights.</summary>
internal sealed class Ear
{
    private readonly Filter _low = new(Filter.Flat, 300);
    private readonly Filter _high = new(Filter.Flat, 1500);

    public double Next(double x)
    {
        var heard = _low.High(x);
        return heard + _high.High(heard) / 2;
    }

    /// <summary>The root mean square of what is heard in all channels together.</summary>
    public static double Over(int length, params double[][] channels)
    {
        var energy = 0.0;
        foreach (var channel in channels)
        {
            var ear = new Ear();
            foreach (var x in channel.AsSpan(0, length))
                energy += Square(ear.Next(x));
        }
        return Math.Sqrt(energy / (length * channels.Length));
    }

    /// <summary>The root mean square of the loudest stretch of <paramref name="window"/> samples.</summary>
    public static double Loudest(int window, ReadOnlySpan<double> sound)
    {
        var ear = new Ear();
        var squares = new double[window];
        var (sum, most) = (0.0, 0.0);
        for (var i = 0; i < sound.Length; i++)
        {
            var square = Square(ear.Next(sound[i]));
            sum += square - squares[i % window];
            squares[i % window] = square;
            most = Math.Max(most, sum);
        }
        return Math.Sqrt(most / window);
    }

    private static double Square(double value) => value * value;
}
