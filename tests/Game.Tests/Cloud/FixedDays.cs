using Marrowbloom.Services.Common;

namespace Marrowbloom.Game.Tests.Cloud;

/// <summary>When the local cloud of a test runs events.</summary>
internal enum EventDays
{
    Never,
    Fixed,
    Packaged,
}

/// <summary>
/// The calendar of the tests: the packaged one may change at any time, these days do not. Stars are counted while the
/// five levels in a row run, and gifts beside trophies.
/// </summary>
internal static class FixedDays
{
    private const string Gifts =
        "Level_CapLimit_1=2_4 Level_CapLimit_2=7_10 Level_CapLimit_3=15_18 " +
        "Rewards=Bomb_1;Rainbow_1,Coin_15;Hammer_1,Coin_30,InfiniteLife_2 TotalUsers=0";

    private const string Trophies =
        "Rewards=Rocket_1;Rocket_1,Bomb_1;Rocket_1,Bomb_1,Rainbow_1,MovesPlus_1 UptoLevels=0 TotalUsers=0";

    public static EventCalendar Calendar { get; } = new(string.Join(
        '\n',
        "table\tfirst day\tlast day\tattributes",
        "mw_level_tournament\t1\t3\tEventType=Level_5 Rewards=Coin_25,Bomb_1,InfiniteLife_1 TotalUsers=0",
        "mw_level_tournament\t8\t11\tEventType=Level_10 Rewards=Coin_50,Hammer_1,Rainbow_1,InfiniteLife_2 TotalUsers=0",
        $"mw_gift_tournament_details\t4\t7\t{Gifts}",
        $"mw_trophy_tournament\t5\t7\t{Trophies}",
        $"mw_trophy_tournament\t12\t14\t{Trophies}",
        "mw_star_tournament\t2\t4\tUserCount=0 UserLimit=1000000 SloatLimit=15",
        "mw_tournaments\t6\t8\tUserCount=0 UserLimit=1000000 SloatLimit=15",
        "local_prize_tournaments\t9\t12\tAnnounced=1"));
}
