namespace Marrowbloom.ContentBuilder.Sound.Synthesis;

/// <summary>Where layers and notes come together: two channels and what they send to the room.</summary>
/// <param name="length">Samples to make room for at once.</param>
internal sealed class Mix(int length = 0)
{
    public double[] Left = new double[length];
    public double[] Right = new double[length];
    public double[] Send = new double[length];

    /// <summary>Samples up to the end of the last sound.</summary>
    public int Length { get; private set; }

    /// <summary>Makes room for a sound that ends there. The arrays may be longer than <see cref="Length"/>.</summary>
    public void Reach(int end)
    {
        Length = Math.Max(Length, end);
        if (end <= Left.Length)
            return;
        var size = Math.Max(end, Left.Length * 3 / 2);
        Array.Resize(ref Left, size);
        Array.Resize(ref Right, size);
        Array.Resize(ref Send, size);
    }

    /// <summary>Makes it a loop of that length: what rings past the end sounds at the start.</summary>
    public void Fold(int length)
    {
        Reach(length);
        foreach (var channel in new[] { Left, Right, Send })
            for (var i = length; i < Length; i++)
                channel[i % length] += channel[i];
        Length = length;
    }

    public void Add(Mix other, int start, double left, double right, double send)
    {
        Reach(start + other.Length);
        for (var i = 0; i < other.Length; i++)
        {
            Left[start + i] += left * other.Left[i];
            Right[start + i] += right * other.Right[i];
            Send[start + i] += send * other.Send[i];
        }
    }
}
