/*
 * Renders one oscillator into the mix, sample by sample. Play first scales times, pitch, filters
 * and loudness by the placement it is given, then runs the loop: oscillator, drive, filters,
 * mouth, loudness, and last the two sides and the room send. Pitch, filters and the other slow
 * movements are renewed once per Tick, while the loudness envelope is worked out for each sample.
 */
using Marrowbloom.ContentBuilder.Sound.Synthesis;

namespace Marrowbloom.ContentBuilder.Sound.Patches;

/// <summary>One oscillator with everything that shapes it, in the order in which it works.</summary>
internal sealed class Layer(string oscillator) : IPlayable
{
    /// <summary>Samples between two looks at what moves.</summary>
    private const int Tick = 16;

    private static readonly string[] Plain = ["sin", "tri", "saw", "sqr", "fm", "noise"];

    public Curve Steps { get; init; } = new([(0, 0)]);

    public double Cents { get; init; }

    /// <summary>Its depth is in cents.</summary>
    public Wobble Vibrato { get; init; }

    /// <summary>For <c>fm</c>: the pushing sine's pitch against the sounding one.</summary>
    public double Ratio { get; init; } = 1;

    /// <summary>For <c>fm</c>: how strongly it pushes.</summary>
    public Curve Index { get; init; } = new([(0, 1)]);

    /// <summary>
    /// 0 leaves the distortion out.
    /// </summary>
    public double Drive { get; init; }

    public IReadOnlyList<FilterPath> Filters { get; init; } = [];

    public double Q { get; init; } = 0.7;

    public IReadOnlyList<(double Time, char Vowel)> Vowels { get; init; } = [];

    public Envelope Envelope { get; init; } = Envelope.Usual;

    public Wobble Tremolo { get; init; }

    /// <summary>
    /// From -1, left only, to 1, right only; beyond that the square roots in Play have no real
    /// result.
    /// </summary>
    public double Pan { get; init; }

    public bool IsHeld => Envelope.Hold == null;

    /// <summary>
    /// PartReader asks this first, so a patch that bears an oscillator's name cannot be reached
    /// from a part.
    /// </summary>
    public static bool Knows(string oscillator) => Plain.Contains(oscillator) || Bodies.ByName.ContainsKey(oscillator);

    public void Play(Mix mix, in Placement at)
    {
        var stretch = at.Stretch;
        var attack = Envelope.Attack * stretch;
        // A held note counts its attack as part of its length: held for 0.5 s with an attack of
        // 0.1 s, it stays full for 0.4 s. The held time itself is not stretched.
        var hold = Envelope.Hold * stretch ?? Math.Max(0, at.Held - attack);
        var decay = Envelope.Decay * stretch;
        var seconds = attack + hold + decay;
        var count = (int)(seconds * Wave.Rate);
        var start = (int)Math.Round(at.Start * Wave.Rate);
        mix.Reach(start + count);

        // Copied out because a lambda cannot capture an 'in' parameter.
        var (up, offset) = (at.Up, at.Note + Cents / 100);
        var pitch = Steps.Map(stretch, step => Pitch.Semitones(step + up) + offset);
        // The pitch at the start serves the filters written as multiples and the bodies; later
        // movement of the pitch does not shift them.
        var first = Pitch.Frequency(pitch.First);
        var sound = MakeOscillator(first, seconds, at.Seed);
        var index = Index.Map(stretch, value => value);
        var filters = new MovingFilter[Filters.Count];
        for (var i = 0; i < filters.Length; i++)
            filters[i] = Filters[i].Make(Q, first, stretch, at.Brightness);
        var mouth = Vowels.Count > 0 ? new Mouth(Vowels, stretch, at.Brightness) : null;

        // From dB to a factor: 20 dB is 10, -20 dB is 0.1. The roots below keep the summed power
        // of both sides the same at any pan.
        var gain = Math.Pow(10, at.Gain / 20);
        var (left, right) = (gain * Math.Sqrt(1 - Pan), gain * Math.Sqrt(1 + Pan));
        var send = gain * at.Room;
        var phase = 0.0;
        var step = 0.0;
        var tremolo = 1.0;
        for (var i = 0; i < count; i++)
        {
            var time = i / (double)Wave.Rate;
            if (i % Tick == 0)
            {
                var semitones = pitch.At(time) + Vibrato.At(time) / 100;
                // Cycles per sample, held below the limit of 0.5 above which a pitch would fold
                // back down.
                step = Math.Min(0.45, Pitch.Frequency(semitones) / Wave.Rate);
                if (sound is Oscillator.Pushed pushed)
                    pushed.Index = index.At(time);
                foreach (var filter in filters)
                    filter.Move(time);
                mouth?.Move(time);
                // Swings between 1, where it starts, and 1 - Depth.
                tremolo = 1 - Tremolo.Depth * (0.5 - 0.5 * Math.Cos(2 * Math.PI * Tremolo.Rate * time));
            }

            var value = sound.Next(phase, step);
            phase += step;
            if (Drive > 0)
                value = Math.Tanh(Drive * value);
            foreach (var filter in filters)
                value = filter.Next(value);
            if (mouth != null)
                value = mouth.Next(value);
            value *= tremolo * Loudness(time, attack, hold, decay);

            mix.Left[start + i] += left * value;
            mix.Right[start + i] += right * value;
            mix.Send[start + i] += send * value;
        }
    }

    /// <summary>
    /// The attack rises along half a cosine, and without an attack its division is never reached.
    /// The fall is an exponential shifted and scaled to run from exactly 1 to 0: with a curve of 5
    /// it stands near 0.076 halfway through.
    /// </summary>
    private double Loudness(double time, double attack, double hold, double decay)
    {
        if (time < attack)
            return 0.5 - 0.5 * Math.Cos(Math.PI * time / attack);
        if (time <= attack + hold)
            return 1;
        var floor = Math.Exp(-Envelope.Curve);
        return (Math.Exp(-Envelope.Curve * (time - attack - hold) / decay) - floor) / (1 - floor);
    }

    /// <summary>
    /// Any name not listed is looked up among the bodies and throws if missing there, so Knows has
    /// to be asked beforehand.
    /// </summary>
    private Oscillator MakeOscillator(double pitch, double seconds, int seed) => oscillator switch
    {
        "sin" => new Oscillator.Sine(),
        "tri" => new Oscillator.Triangle(),
        "saw" => new Oscillator.Saw(),
        "sqr" => new Oscillator.Rectangle(),
        "fm" => new Oscillator.Pushed(Ratio),
        "noise" => new Oscillator.Hiss(seed),
        _ => new Oscillator.Body(Bodies.ByName[oscillator], pitch, seconds),
    };
}
