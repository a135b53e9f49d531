namespace Marrowbloom.Engine.Drawing;

/// <summary>Hands over the pixels of a page from its top to its end, as many at a time as there is room for.</summary>
public interface IPixelReader : IDisposable
{
    void Read(Span<byte> next);
}
