namespace Marrowbloom.ContentBuilder.Sound;

/// <summary>Pitch is counted in steps of the garden's scale F G A C D, from F4 up.</summary>
internal static class Pitch
{
    private const double F4 = 349.228;

    private static readonly int[] Scale = [0, 2, 4, 7, 9];

    /// <summary>Semitones above F4; a broken step lies in a straight line between its neighbours.</summary>
    public static double Semitones(double step)
    {
        var below = Math.Floor(step);
        var low = WholeStep((int)below);
        return step == below ? low : low + (step - below) * (WholeStep((int)below + 1) - low);
    }

    public static double Frequency(double semitones) => F4 * Math.Pow(2, semitones / 12);

    private static int WholeStep(int step)
    {
        var octave = (int)Math.Floor(step / 5.0);
        return 12 * octave + Scale[step - 5 * octave];
    }
}
