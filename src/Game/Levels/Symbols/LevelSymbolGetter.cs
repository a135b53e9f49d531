using System.Globalization;
using Marrowbloom.Game.App;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Levels.Symbols;

/// <summary>The levels' symbols, from the table that the build makes of their goals. No map shows them yet.</summary>
public sealed class LevelSymbolGetter : Singleton<LevelSymbolGetter>
{
    private readonly Dictionary<(int Episode, bool IsSpecial), IReadOnlyList<LevelSymbolsInfo>> _answers = [];

    /// <summary>
    /// In the order of the levels. An episode is as long as the whole map here: the first holds them all.
    /// </summary>
    public IReadOnlyList<LevelSymbolsInfo> GetLevelSymbolsForEpisode(int episodeNo)
    {
        var isSpecial = UserProfile.GetCurrentRunningSpecialTheme() is { Length: > 0 } theme
            && theme == UserProfile.CurrentSpecialEvent;
        if (_answers.TryGetValue((episodeNo, isSpecial), out var known))
            return known;
        var count = isSpecial ? UserProfile.TotalSpecialEventLevles : UserProfile.TotalLevels;
        var table = (Host.Assets.Text("Xmls/Levels/LevelSymbols") ?? "").Split('\n').Select(line => line.Split(' '));
        return _answers[(episodeNo, isSpecial)] =
        [
            .. from row in table
               where row.Length == 2 && row[0].Contains('/') == isSpecial
               from level in row[1].Split(',').Select(text => int.Parse(text, CultureInfo.InvariantCulture))
               where (level - 1) / count + 1 == episodeNo
               orderby level
               select new LevelSymbolsInfo(
                   level, Enum.Parse<LevelSymbol>(row[0].Split('/')[^1]), LevelDifficultiesGetter.IsHard(level)),
        ];
    }
}
