using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Cloud.Content;

/// <summary>Values that the <see cref="RemoteConstants"/> set and that the areas read. They outlast the run.</summary>
public static class TunedValues
{
    /// <summary>0 switches all that has to do with friends off.</summary>
    public static readonly Preference<int> IsEnableFaceBook = new("IsEnableFaceBook", 1);

    /// <summary>The first level with adverts. It is kept and not applied.</summary>
    public static readonly Preference<int> AdLastUnlockedLevel = new("AdLastUnlockedLevel", 12);

    /// <summary>Days from one offer to the next.</summary>
    public static readonly Preference<int> LimitedOfferCapLimit = new("LimitedOfferCapLimit", 21);

    public static readonly Preference<int> EnableThemeSale = new("EnableThemeSale", 1);

    // the names of the offers' banners, joined by ","
    public static readonly Preference<string> CoinBannerNames = new("CoinBannerNames", "");
    public static readonly Preference<string> BundleBannerNames = new("BundleBannerNames", "");

    // a level's ranking: the levels fetched at once, how recently its players have played, and how many there are
    public static readonly Preference<int> LeaderBoardLevelSlot = new("LeaderBoard_LevelSlot", 0);
    public static readonly Preference<int> LeaderBoardDays = new("LeaderBoard_Days", 0);
    public static readonly Preference<int> LeaderBoardUserCount = new("LeaderBoard_UserCount", 0);

    public static readonly Preference<string> AmazonGameOnEnable = new("AmazonGameOn_Enable", "false");
}
