namespace Marrowbloom.Engine.Drawing;

/// <summary>
/// The place of a block in the draw order as one number of 44 bits: layer, order, depth. Higher is drawn later.
/// </summary>
internal readonly record struct DrawKey(ulong Bits)
{
    private const int DepthBits = 26;
    private const int OrderBits = 16;
    private const int FarthestDepth = 1 << (DepthBits - 1);

    // depths are told apart from 0.0001 on, so that sums of equal steps count as equal
    private const float DepthSteps = 10000;

    public DrawKey(Layer layer, int order, float depth)
        : this(((ulong)layer << (OrderBits + DepthBits)) | ((ulong)Place(order) << DepthBits) | Nearness(depth))
    {
    }

    public Layer Layer => (Layer)(Bits >> (OrderBits + DepthBits));

    private static uint Place(int order) => (uint)(Math.Clamp(order, short.MinValue, short.MaxValue) - short.MinValue);

    private static uint Nearness(float depth) =>
        (uint)(FarthestDepth - (int)Math.Clamp(MathF.Round(depth * DepthSteps), 1 - FarthestDepth, FarthestDepth));
}
