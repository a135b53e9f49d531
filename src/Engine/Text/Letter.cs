namespace Marrowbloom.Engine.Text;

/// <summary>A character of a cut with its width in ems. Without a font it is drawn with one of the machine's.</summary>
internal readonly record struct Letter(int Character, Font? Font, int Glyph, float Width)
{
    public float KerningBefore(in Letter next) =>
        Font is not null && Font == next.Font ? Font.KerningOf(Glyph, next.Glyph) : 0;
}
