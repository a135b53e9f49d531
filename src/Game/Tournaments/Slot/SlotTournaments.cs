using Marrowbloom.Game.App;

namespace Marrowbloom.Game.Tournaments.Slot;

/// <summary>Holds the two tournaments that are played among the fifteen players of a slot.</summary>
public sealed class SlotTournaments(TournamentController star, TournamentController blast) : Singleton<SlotTournaments>
{
    private readonly TournamentController _star = star;
    private readonly TournamentController _blast = blast;

    public static TournamentController Star => Instance._star;

    public static TournamentController Blast => Instance._blast;

    public static TournamentController[] Both => [Star, Blast];
}
