namespace Marrowbloom.ContentBuilder.Sound.Synthesis;

/// <summary>What a layer's sound begins with. The phase counts whole turns from the layer's start.</summary>
internal abstract class Oscillator
{
    /// <summary>The value at a phase that grows by <paramref name="step"/> a sample.</summary>
    public abstract double Next(double phase, double step);

    protected static double Turn(double phase) => Math.Sin(2 * Math.PI * phase);

    public sealed class Sine : Oscillator
    {
        public override double Next(double phase, double step) => Turn(phase);
    }

    public sealed class Triangle : Oscillator
    {
        public override double Next(double phase, double step) => 1 - 4 * Math.Abs(Fraction(phase + 0.25) - 0.5);
    }

    public sealed class Saw : Oscillator
    {
        public override double Next(double phase, double step) => Value(Fraction(phase), step);

        /// <summary>The jump is bent over two samples, else high notes would whistle.</summary>
        public static double Value(double phase, double step)
        {
            var bend = 0.0;
            if (phase < step)
                bend = -Square(1 - phase / step);
            else if (phase > 1 - step)
                bend = Square(1 + (phase - 1) / step);
            return 2 * phase - 1 - bend;
        }
    }

    public sealed class Rectangle : Oscillator
    {
        public override double Next(double phase, double step) =>
            Saw.Value(Fraction(phase), step) - Saw.Value(Fraction(phase + 0.5), step);
    }

    /// <summary>A sine whose phase another sine pushes to and fro.</summary>
    public sealed class Pushed(double ratio) : Oscillator
    {
        public double Index { get; set; }

        public override double Next(double phase, double step) =>
            Math.Sin(2 * Math.PI * phase + Index * Turn(ratio * phase));
    }

    public sealed class Hiss(int seed) : Oscillator
    {
        private readonly Noise _noise = new(seed + 1);

        public override double Next(double phase, double step) => _noise.Next();
    }

    /// <summary>A struck body. Partials above the hearing of the mix are left out.</summary>
    public sealed class Body : Oscillator
    {
        private readonly double[] _ratios;
        private readonly double[] _levels;
        private readonly double[] _fades;

        public Body(IEnumerable<Partial> partials, double pitch, double seconds)
        {
            var heard = partials.Where(partial => partial.Ratio * pitch < 9000).ToArray();
            _ratios = [.. heard.Select(partial => partial.Ratio)];
            _levels = [.. heard.Select(partial => partial.Level)];
            _fades = [.. heard.Select(partial => Math.Exp(-partial.Fade / (seconds * Wave.Rate)))];
        }

        public override double Next(double phase, double step)
        {
            var sum = 0.0;
            for (var i = 0; i < _ratios.Length; i++)
            {
                sum += _levels[i] * Turn(_ratios[i] * phase);
                _levels[i] *= _fades[i];
            }
            return sum;
        }
    }

    private static double Fraction(double value) => value - Math.Floor(value);

    private static double Square(double value) => value * value;
}
