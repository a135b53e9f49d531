/*
 * Builds the cloud's schema once, as static fields: first an empty list, then the indexes, then
 * the tables, each made by Add, which also enters it in that list. Static fields are initialised
 * from top to bottom, so the order of the declarations matters: the list and an index must stand
 * above the tables that use them. Code that knows its table takes the field; code that has only a
 * name asks Named, and code that needs them all walks All.
 */
namespace Marrowbloom.Game.App.Outside.Rows;

/// <summary>Every table of the cloud with its keys and indexes. Both sides and the workbench read this list.</summary>
public static class Tables
{
    /// <summary>
    /// Must stay the first field: the table fields below call Add while the class initialises, and
    /// Add would meet null if this came later.
    /// </summary>
    private static readonly List<Table> Listed = [];

    /// <summary>
    /// A row without FB_Id is simply not in this index. An empty one is refused, so a player who
    /// has none must lack the attribute rather than hold an empty text.
    /// </summary>
    public static readonly TableIndex BySocialId = new("FB_Id-index", Text("FB_Id")) { HoldsKeysOnly = true };

    public static readonly TableIndex ByAdvertisingId =
        new("AdvertisingId-index", Text("AdvertisingId")) { HoldsKeysOnly = true };

    public static readonly TableIndex ByPlayer = new("Unique_Id-index", Text("Unique_Id"));
    /// <summary>
    /// Shared by BlastEntries and StarEntries; a query names its table as well, so their rows don't
    /// mix. StartTime is a text and sorts by its characters: "10" comes before "9", so times sort
    /// rightly only if they are written in one fixed-width form.
    /// </summary>
    public static readonly TableIndex BySlot = new("SlotNo-StartTime-index", Number("SlotNo"), Text("StartTime"));

    public static readonly TableIndex ByLastUnlockedLevel =
        new("LastUnlockedLevel-index", Number("LastUnlockedLevel"), Text("UpdatedDateTime"));

    // the player
    public static readonly Table Profile =
        Add("mw_userprofile", Text("Unique_Id"), null, BySocialId, ByAdvertisingId, ByLastUnlockedLevel);

    /// <summary>
    /// One row for each player and level. The range key is a number, so level 9 comes before level
    /// 10, and a query can bring a span such as 1 to 20.
    /// </summary>
    public static readonly Table Levels = Add("mw_leveldata", Text("Unique_Id"), Number("LevelNo"));
    /// <summary>
    /// The order alone is the key, so one player's purchases are found through the index. The null
    /// says that there is no range key and lets the index follow.
    /// </summary>
    public static readonly Table Purchases = Add("mw_purchasedetails", Text("Order_Id"), null, ByPlayer);
    public static readonly Table Accounts = Add("pd_useremaildata", Text("Email_Id"));
    public static readonly Table PayingPlayers = Add("pd_payinguserdetails", Text("Unique_Id"));
    /// <summary>
    /// The key is spelled UniqueId here, but Unique_Id in Profile. Rows find attributes by their
    /// exact name, so KeyOf on a profile row would give an empty key, which is refused.
    /// </summary>
    public static readonly Table LastLevels = Add("pd_user_wise_last_level_details", Text("UniqueId"));
    public static readonly Table PlayerAverages = Add("pd_user_wise_average_data", Text("UniqueId"));
    public static readonly Table Sessions = Add("pd_session_data", Text("UniqueId"), Number("SessionId"));
    public static readonly Table Support = Add("mw_supportdata", Text("Unique_Id"), Text("RegisterDate"));
    public static readonly Table Feedback = Add("mw_feedbackdata", Text("Unique_Id"), Text("RegisterDate"));
    public static readonly Table Sharing = Add("pd_sharing_data", Text("Unique_Id"), Text("SharingDate"));
    public static readonly Table ShopVisits = Add("mw_shop_details", Text("Unique_Id"), Number("TotalShopOpenCount"));
    public static readonly Table EpisodeRewards = Add("pd_episode_reward_data", Text("Unique_Id"), Number("EpisodeNo"));
    public static readonly Table Campaigns = Add("pd_facebook_campaign_data", Text("UniqueId"));
    public static readonly Table TestDevices = Add("DevicesInfo", Text("AdvertiseId"));

    public static readonly Table Notifications =
        Add("pd_user_notification_data", Text("UniqueId"), Text("NotificationId"));

    // content and tuning
    public static readonly Table Constants = Add("mw_constants", Text("ConstantName"));
    public static readonly Table AssignedLevels = Add("mw_assigned_levels_data", Text("UniqueId"), Number("LevelNo"));
    public static readonly Table EpisodeUpdates = Add("mw_episodeupdate", Text("AppVersion"), Text("Platform"));
    /// <summary>
    /// LevelNo is the hash key here, not the range key as in Levels: one query brings the user
    /// types of one level, not a span of levels.
    /// </summary>
    public static readonly Table LevelAverages = Add("pd_all_levels_avg_data", Number("LevelNo"), Text("UserType"));
    public static readonly Table DailyRewards = Add("pd_daily_rewards_data", Number("Day"));
    public static readonly Table Quests = Add("pd_quest_details", Number("QuestId"));
    public static readonly Table LevelConditions = Add("pd_level_conditions_data", Text("ConditionTitle"));

    public static readonly Table FirstEpisodeAverages =
        Add("pd_episode1_avg_level_data", Text("ObjectiveMode"), Text("LevelType"));

    // offers and adverts
    public static readonly Table Offers = Add("mw_dynamic_offers", Number("OfferId"));
    public static readonly Table OfferTotals = Add("mw_dynamic_offers_all_data", Text("OfferTitle"));
    public static readonly Table StarterOffers = Add("mw_starter_offers_data", Text("UniqueId"), Number("PopupViewed"));
    public static readonly Table ThemeSales = Add("pd_theme_sale_conditions_data", Text("ConditionTitle"));
    public static readonly Table Ads = Add("pd_ads_data", Text("ConditionTitle"));
    public static readonly Table OtherGames = Add("other_game_bannernew", Text("GameName"));
    public static readonly Table SpotAds = Add("mwb_spot_ad_individual_data", Text("UniqueId"));

    public static readonly Table PlayerOffers =
        Add("mw_dynamic_offers_individuals_data", Text("UniqueId"), Text("OfferDate"));

    public static readonly Table ConditionalOffers =
        Add("mw_conditional_offers_data", Text("UniqueId"), Text("OfferDate"));

    public static readonly Table CrossPlatformBanners =
        Add("pd_crossplatform_banner_data", Text("Unique_Id"), Text("GameTitle"));

    // events and tournaments
    public static readonly Table LevelTournaments = Add("mw_level_tournament", Number("Id"));
    public static readonly Table TrophyTournaments = Add("mw_trophy_tournament", Number("Id"));
    public static readonly Table GiftTournaments = Add("mw_gift_tournament_details", Number("Id"));
    public static readonly Table BlastTournaments = Add("mw_tournaments", Text("Tournament_Id"));
    public static readonly Table StarTournaments = Add("mw_star_tournament", Text("Tournament_Id"));
    public static readonly Table PrizePlayers = Add("mw_gameon_tournament", Text("Unique_Id"));

    /// <summary>
    /// One row for each player and tournament, so a second entry of the same pair falls on the same
    /// row.
    /// </summary>
    public static readonly Table BlastEntries =
        Add("mw_tournament_slots", Text("Unique_Id"), Text("Tournament_Id"), BySlot);

    public static readonly Table StarEntries =
        Add("mw_star_tournamentslot", Text("Unique_Id"), Text("Tournament_Id"), BySlot);

    /// <summary>
    /// The list itself in the order of the declarations, not a copy.
    /// </summary>
    public static IReadOnlyList<Table> All => Listed;

    /// <summary>
    /// Compares the exact name, case included, and gives null for an unknown one. The first match
    /// wins, so names must differ.
    /// </summary>
    public static Table? Named(string name) => Listed.Find(table => table.Name == name);

    /// <summary>
    /// Key attributes are equal by value, so Table.Keys merges two made apart with the same name
    /// and kind.
    /// </summary>
    private static KeyAttribute Text(string name) => new(name, IsNumber: false);

    private static KeyAttribute Number(string name) => new(name, IsNumber: true);

    /// <summary>
    /// The way into All and Named: a table made without it would be missing from both.
    /// </summary>
    private static Table Add(string name, KeyAttribute hash, KeyAttribute? range = null, params TableIndex[] indexes)
    {
        var table = new Table(name, hash, range) { Indexes = indexes };
        Listed.Add(table);
        return table;
    }
}
