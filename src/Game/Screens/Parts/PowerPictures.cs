using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>The pictures of powers and boosters by their numbers in the profile.</summary>
public static class PowerPictures
{
    public static string Of(int powerId) => RewardPictures.Of(powerId switch
    {
        >= (int)GameRewardType.Hammer and <= (int)GameRewardType.Bomb => (GameRewardType)powerId,
        9 or 10 => GameRewardType.Bomb,
        11 => GameRewardType.Rocket,
        _ => GameRewardType.MovesPlus,
    });
}
