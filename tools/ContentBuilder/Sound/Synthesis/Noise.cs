namespace Marrowbloom.ContentBuilder.Sound.Synthesis;

/// <summary>Chance that is the same on every machine, from -1 to 1: equal seeds make equal sounds.</summary>
internal sealed class Noise(int seed)
{
    private uint _state = unchecked((uint)seed * 2654435761u + 1u);

    public double Next()
    {
        _state = unchecked(_state * 1664525u + 1013904223u);
        return (_state >> 8) / 8388608.0 - 1;
    }
}
