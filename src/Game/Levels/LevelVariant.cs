using Marrowbloom.Game.App.Formats;

namespace Marrowbloom.Game.Levels;

/// <summary>
/// One form in which a level can exist: how its document's name ends, and its mark in the record of lost tries.
/// </summary>
internal sealed record LevelVariant(LevelDifficulty Difficulty, string Suffix, string Code)
{
    // from easy to hard: who should get a level one step harder takes the next row
    private static readonly LevelVariant[] ByStep =
    [
        new(LevelDifficulty.Easy, "_SP", "E"),
        new(LevelDifficulty.EasyMedium, "_EM", "EM"),
        new(LevelDifficulty.Medium, "_M", "M"),
        new(LevelDifficulty.MediumPlus, "_MP", "MP"),
        new(LevelDifficulty.Hard, "_H", "H"),
    ];

    private static readonly LevelVariant Special = new(LevelDifficulty.Special, "_SPL", "Spl");

    public static IEnumerable<LevelVariant> All => ByStep.Append(Special);

    /// <summary>The forms to look for, the wanted one first, then ever easier ones.</summary>
    public static IEnumerable<LevelVariant> Chain(LevelDifficulty wanted) => wanted == LevelDifficulty.Special
        ? [Special] : ByStep.Where(variant => variant.Difficulty <= wanted && wanted <= LevelDifficulty.Hard).Reverse();

    public static LevelDifficulty? Named(string? name) => StoredText.Named<LevelDifficulty>(name);

    /// <summary>The mark of a lost try, from what a level's record says was read.</summary>
    public static string CodeOf(string levelType) => levelType == "Server_Special" ? "SS"
        : All.FirstOrDefault(variant => variant.Difficulty.ToString() == levelType)?.Code ?? "EM";
}
