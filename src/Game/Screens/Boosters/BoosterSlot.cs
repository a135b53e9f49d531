using Marrowbloom.Board.Boosters;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Screens.Boosters;

/// <summary>One of the three boosters as the player has chosen it for the next start.</summary>
internal sealed class BoosterSlot(BoostPower power)
{
    public BoostPower Power => power;

    public bool IsUsed { get; set; }

    /// <summary>Bought for this start: the next tap gives it back for its price.</summary>
    public bool IsFromDirectPurchase { get; set; }

    /// <summary>How many the player owned without the one that was just bought.</summary>
    public int PowerCount => UserProfile.GetPowerCount((int)power) - (IsFromDirectPurchase ? 1 : 0);

    public void Change(int count) => UserProfile.AddPowers((int)power, count);
}
