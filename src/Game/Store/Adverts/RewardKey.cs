namespace Marrowbloom.Game.Store.Adverts;

/// <summary>What a video is watched for. The numbers are stored.</summary>
public enum RewardKey
{
    Booster = 0,
    Life = 1,
    Rescue = 2,
    Coins = 30,
}
