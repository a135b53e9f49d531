using Marrowbloom.Board.Model;
using Marrowbloom.Game.App.Localisation;

namespace Marrowbloom.Game.Screens.Loading;

/// <summary>The tips that are told on the way into a level, and by lessons and adverts.</summary>
public static class Tips
{
    /// <summary>A tip's words. Where it says how many pieces make which power, the rule's own numbers stand.</summary>
    public static string Text(string id) => Texts.Get(
        id, MatchIndicator.NoOfMatchStripe, MatchIndicator.NoOfMatchBomb, MatchIndicator.NoOfMatchRainbow);
}
