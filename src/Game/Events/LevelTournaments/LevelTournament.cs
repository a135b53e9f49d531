using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Events.LevelTournaments;

/// <summary>A run of a level tournament.</summary>
/// <param name="Kind">Five levels or ten.</param>
/// <param name="LevelSlot">Which set of levels: its band, "_" and its number there.</param>
/// <param name="Rewards">What the chest holds.</param>
public sealed record LevelTournament(TournamentKind Kind, string LevelSlot, IReadOnlyList<RewardDetails> Rewards)
{
    /// <summary>
    /// Reads what the preferences keep; none if it names no tournament. The dates behind the slot are not needed.
    /// </summary>
    internal static LevelTournament? Read(string details, string rewards) =>
        details.Split(':') is [var name, _, var slot, ..] && TournamentKind.Named(name) is { } kind
            ? new(kind, slot, RewardList.GetRewardsList(rewards)) : null;
}
