namespace Marrowbloom.Engine.Text;

/// <summary>
/// Widths of letters that are drawn with a font of the machine: layouts must not depend on which one it has.
/// </summary>
internal static class TextWidths
{
    private const float Wide = 1;
    private const float Korean = 0.92f;
    private const float Other = 0.6f;

    public static float Of(int character) => IsWide(character) ? Wide : IsKorean(character) ? Korean : Other;

    public static bool IsKorean(int character) =>
        character is >= 0xAC00 and <= 0xD7AF or >= 0x1100 and <= 0x11FF or >= 0x3130 and <= 0x318F;

    /// <summary>Chinese and Japanese letters and signs. A line may end after each of them.</summary>
    public static bool IsWide(int character) =>
        character is >= 0x2E80 and <= 0x312F or >= 0x3190 and <= 0x9FFF or >= 0xF900 and <= 0xFAFF
            or >= 0xFE30 and <= 0xFE4F or >= 0xFF00 and <= 0xFF60 or >= 0x20000 and <= 0x3FFFF;
}
