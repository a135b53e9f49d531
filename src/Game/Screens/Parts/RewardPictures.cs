using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>How the lines of a reward are shown.</summary>
public static class RewardPictures
{
    public static string Of(GameRewardType kind) => RewardKind.Of(kind).Picture;

    /// <summary>Pictures and numbers for a <see cref="RewardRow"/>; lives are counted in hours.</summary>
    public static IReadOnlyList<(string Picture, string? Count)> Of(IEnumerable<RewardDetails> rewards) =>
        Of(rewards, hours => Texts.Get("txtHoursShort", hours));

    /// <summary>The same with other words for the hours.</summary>
    public static IReadOnlyList<(string Picture, string? Count)> Of(
        IEnumerable<RewardDetails> rewards, Func<int, string> hours) =>
    [
        .. rewards.Select(reward => (Of(reward.Id), (string?)(reward.Id == GameRewardType.InfiniteLife
            ? hours(reward.Value) : Numbers.Narrow(reward.Value)))),
    ];

    /// <summary>Adds the row of these rewards to a sheet.</summary>
    public static RewardRow Rewards(this SheetColumn column, IEnumerable<RewardDetails> rewards) =>
        new(column, Panel.ContentWidth, Of(rewards));
}
