using Marrowbloom.Board.Boosters;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Screens.Boosters;

// What a video on this screen can give, and how it starts the level.
public partial class BoostScreen
{
    private static readonly (BoostPower Power, int Weight)[] VideoWeights =
        [(BoostPower.MovesPlus, 1), (BoostPower.Rainbow, 3), (BoostPower.Bomb, 16)];

    private BoostPower? _free;

    /// <summary>
    /// The powers of which a video draws one, each as often as it is likely. Empty while none is open.
    /// </summary>
    public virtual IReadOnlyList<int> VideoPrizes =>
    [
        .. VideoWeights.Where(prize => ProfilePreferences.PowerStatus((int)prize.Power).Value)
            .SelectMany(prize => Enumerable.Repeat((int)prize.Power, prize.Weight)),
    ];

    /// <summary>Starts the level as Play does.</summary>
    /// <param name="free">A booster that goes along besides the chosen ones, and not from the stock.</param>
    public void WatchVideo_StartGame(BoostPower? free = null)
    {
        _free = free;
        OnPlayButtonPressed();
        _free = null;
    }

    private PowerDetails Take(BoosterSlot booster) =>
        new(booster.Power, booster.IsUsed, booster.Power == _free ? 1 : 0);
}
