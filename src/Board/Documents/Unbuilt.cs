namespace Marrowbloom.Board.Documents;

/// <summary>
/// What documents can ask for beyond the catalogue. Such a document is refused, not played without it. Whatever a kind
/// of the catalogue takes up is that kind's, listed here or not.
/// </summary>
internal static class Unbuilt
{
    private static readonly string[] Settings =
    [
        "RingBlockX", "IceCreamBlockX", "BigBombBlockX", "PieObjBlockX", "ColorChangeMultiBlockX",
        "RotateDishObjBlockX", "JamSliceBlockX", "BoxLockerObjBlockX", "ShapedHCBlockX", "posAreaX",
        "topMovingObj", "bottomMovingObj", "topSpiderCounter",
    ];

    public static bool IsPiece(int code) =>
        code is 10 or (>= 20 and <= 48) or 53 or (>= 55 and <= 121) or 200 or (>= 208 and <= 213) or (>= 221 and <= 226);

    /// <summary>Refuses a setting that no kind has asked for.</summary>
    public static void Check(LevelSettings settings)
    {
        if (Array.Find(Settings, settings.IsUnread) is { } setting)
            throw Refusal($"\"{setting}\"", "an element");
    }

    public static LevelRefusedException Refusal(string where, string what) =>
        new($"{where} asks for {what} that levels can't hold");
}
