using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>
/// The counters of coins and lives above a window that has just paid a reward, and the flights into them. It pays
/// nothing.
/// Its window says <c>ShowsCounters</c>.
/// </summary>
public sealed class RewardFlight
{
    private const int MostCoins = 10;
    private const double CoinTime = 0.5;
    private const double LifeTime = 1.5;
    private const double SparkGap = 0.18;

    private readonly UiRect _root;
    private readonly CoinCounter _coins;
    private readonly LivesCounter _lives;
    private double _nextSpark;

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
                    delay + 0.15, () => Fly(picture, "ui/heart-infinite", _lives, LifeTime, "LifeCollectSound"));
            }

            if (kind != GameRewardType.Coin)
                continue;
            _coins.Await(amount, delay + CoinTime);
            for (var i = 0; i < Math.Min(amount, MostCoins); i++)
                _root.After(delay + 0.05 * i, () => Fly(picture, "ui/coin", _coins, CoinTime, "CoinCollectSound"));
        }
    }

    private void Fly(UiRect from, string picture, CounterBar counter, double seconds, string sound)
    {
        var flier = new UiImage(_root, picture) { Size = new(80), WorldPosition = from.WorldPosition };
        flier.ScaleTo(0.6f, seconds);
        var swerve = _root.Host.Effects.Next(-0.25f, 0.25f);
        flier.RiseTo(counter.IconPlace, seconds, swerve).SetEase(Ease.InOutSine).OnEnd(() =>
        {
            _root.Host.Sound.Play(sound);
            counter.Punch(new(0.08f), 0.2, swings: 1);
            Spark(counter);
            flier.Destroy();
        });
    }

    // a burst for every coin of a stream would bury the counter's picture
    private void Spark(CounterBar counter)
    {
        var now = _root.Host.Clock.Game;
        if (now < _nextSpark)
            return;
        _nextSpark = now + SparkGap;
        Petals.SparkAt(_root, counter.IconPlace, scale: 0.9f);
    }
}
