using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>
/// The counters of coins and lives above a window that has just paid a reward, and the flights into them. It pays
/// nothing.
/// Its window says <c>ShowsCounters</c>.
/// </summary>
public sealed class RewardFlight
{
    private const double LifeTime = 1.5;

    private readonly UiRect _root;
    private readonly CoinCounter _coins;
    private readonly LivesCounter _lives;

    public RewardFlight(UiRect root)
    {
        _root = root;
        _coins = CoinCounter.AddTo(root);
        _lives = new LivesCounter(root).Place(At.TopLeft, 380, -48);
    }

    /// <summary>Lets the coins and lives among the rewards leave their pictures in the row after a while.</summary>
    public void Send(RewardRow row, IReadOnlyList<RewardDetails> rewards, double delay)
    {
        foreach (var (picture, (kind, amount)) in row.Children.OfType<CountedPicture>().Zip(rewards))
        {
            if (kind == GameRewardType.InfiniteLife)
            {
                _lives.Await(amount, delay + 0.15 + LifeTime);
                _root.After(
                    delay + 0.15, () => _lives.Receive(picture, "ui/heart-infinite", LifeTime, "LifeCollectSound"));
            }

            if (kind == GameRewardType.Coin)
                _coins.ReceiveCoins(picture, amount, delay);
        }
    }
}
