using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Cloud.Sync.Levels;
using Marrowbloom.Game.Cloud.Sync.Player;

namespace Marrowbloom.Game.Tests.Cloud;

public sealed class MergeTests
{
    private const int Total = 2490;

    private static readonly Balances Mine = new(80, Free: 5, Purchased: 100, Spent: 30);
    private static readonly Balances Theirs = new(500, Free: 7, Purchased: 600, Spent: 200);

    [Theory]
    // one player on two devices: the merge leaves the coins, which they share, alone
    [InlineData(40, "me", true, MergeCase.CloudFurther, "me 40: 80 5 100 30")]
    [InlineData(12, "me", true, MergeCase.Equal, "me 12: 80 5 100 30")]
    [InlineData(5, "me", true, MergeCase.DeviceFurther, "me 12: 80 5 100 30")]
    // two players become one; at a first login always the account's, with the greater balance and what either bought
    [InlineData(40, "other", true, MergeCase.CloudFurther, "other 40: 570 7 700 230")]
    [InlineData(40, "other", false, MergeCase.CloudFurther, "other 40: 500 7 700 230")]
    [InlineData(12, "other", true, MergeCase.Equal, "other 12: 570 5 700 230")]
    [InlineData(12, "other", false, MergeCase.Equal, "other 12: 480 5 700 230")]
    [InlineData(5, "other", true, MergeCase.Joined, "other 12: 570 5 700 230")]
    [InlineData(5, "other", false, MergeCase.DeviceFurther, "me 12: 80 5 100 30")]
    [InlineData(9000, "me", false, MergeCase.CloudFurther, "me 2490: 80 5 100 30")]
    public void The_further_profile_wins(int level, string id, bool isFirstLogin, MergeCase how, string result)
    {
        var merge = ProfileMerge.Of(new("me", 12, Mine), new(id, level, Theirs), Total, false, isFirstLogin);
        var (player, last, coins) = merge.Result;
        Assert.Equal(
            (how, result), (merge.Case, $"{player} {last}: {coins.Coin} {coins.Free} {coins.Purchased} {coins.Spent}"));
    }

    [Fact]
    public void A_carry_takes_nothing_away_and_a_fresh_row_is_level_1()
    {
        var spender = new Standing("me", 12, Mine with { Spent = 900 });
        Assert.Equal(500, ProfileMerge.Of(spender, new("other", 40, Theirs), Total, false, true).Result.Coins.Coin);
        var switched = ProfileMerge.Of(new("me", 1, Mine), new("me", 0, Theirs), Total, isUserChanged: true, false);
        Assert.Equal(new Standing("me", 1, Theirs), switched.Result);
    }

    // a side is its levels from 1 on, each "score" or "score/stars", with "-" for none
    [Theory]
    [InlineData("5 5 0", "5 5 0", 3, "", "3")]
    [InlineData("5 9 0", "9 5", 3, "1:9/0", "2 3")]
    [InlineData("9/1 5/3 0", "5/3 9/1", 3, "1:9/3 2:9/3", "1 2 3")]
    [InlineData("5 0", "5 7 7 0", 2, "2:7/0 3:7/0 4:0/0", "")]
    [InlineData("5 0 - 0", "5", 4, "2:77/3 3:77/3", "2 3 4")]
    [InlineData("5 5", "5 5", 2, "3:0/0", "2")]
    [InlineData("5 0", "5 7 7 7 7 7 7", 2, "2:7/0 3:7/0 4:7/0 5:7/0", "")]
    public void Levels_are_raised_on_both_sides(string device, string cloud, int last, string store, string upload)
    {
        var merge = LevelMerge.CompareServerLevels(
            Side(device), [.. Side(cloud), new(0, 9), new(-1, 9)], last, total: 5, level => new(level, 77, 3));
        Assert.Equal(store, string.Join(' ', merge.Store.Select(one => $"{one.LevelNo}:{one.Score}/{one.Stars}")));
        Assert.Equal(upload, string.Join(' ', merge.Upload));
    }

    [Theory]
    [InlineData(5, 300, 899, new[] { 3 })]
    [InlineData(21, 100, 450, new[] { 1, 2, 3 })]
    public void A_drawn_score_fits_the_level(int level, int least, int most, int[] stars)
    {
        var chance = new RandomStream(1);
        var drawn = Enumerable.Range(0, 9000).Select(_ => new LevelTargets(100, 200, 300).Draw(level, chance)).ToList();
        Assert.Equal((least, most), (drawn.Min(one => one.Score), drawn.Max(one => one.Score)));
        Assert.Equal(stars, drawn.Select(one => one.Stars).Distinct().Order());
    }

    private static IEnumerable<LevelResult> Side(string levels) =>
        from entry in levels.Split(' ').Index()
        where entry.Item != "-"
        let parts = (entry.Item + "/0").Split('/')
        select new LevelResult(entry.Index + 1, StoredText.Whole(parts[0]), StoredText.Whole(parts[1]));
}
