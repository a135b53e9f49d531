using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Game.Tournaments.Parts;
using Marrowbloom.Game.Tournaments.Points;
using Marrowbloom.Services.Local.Rankings;
using Marrowbloom.Services.Local.Residents;

namespace Marrowbloom.Game.Tests.Tournaments;

public sealed class RankRuleTests
{
    [Fact]
    public void Equal_scores_share_a_rank_and_keep_their_order()
    {
        var ranked = Ranks.Of([new("d", 80), new("b", 90), new("a", 100), new("c", 90)]);
        Assert.Equal([("a", 1), ("b", 2), ("c", 2), ("d", 4)], ranked.Select(entry => (entry.Name, entry.Rank)));
    }

    [Theory]
    [InlineData(3, 7, 17)]
    [InlineData(3, 14, 19)]
    [InlineData(3, 20, 20)]
    [InlineData(1, 16, 10)]
    [InlineData(0, 16, 0)]
    public void New_stars_and_moves_left_are_points(int stars, int moves, int points) =>
        Assert.Equal(points, LevelPoints.StarPoints(stars, moves));

    [Fact]
    public void A_prize_text_gives_powers_and_hours_and_nothing_else() => Assert.Equal(
        [new(GameRewardType.Shuffle, 2), new RewardDetails(GameRewardType.InfiniteLife, 1)],
        Prizes.Read("3_2,99_5,20_1,10_9,x,1_-4"));

    [Fact]
    public void Rivals_leave_a_prize_for_95_points_and_none_for_70()
    {
        var residents = Enumerable.Range(0, 60).Select(i => new Resident($"r{i}", $"{i}", 1, 0, 0)).ToList();
        var start = new DateTime(2026, 6, 5, 0, 0, 0, DateTimeKind.Utc);
        var end = start.AddDays(3);
        for (var seed = 0; seed < 50; seed++)
        {
            var rivals = Rival.Draw(residents, Rival.OfSlot, $"{seed}", start, start, end);
            Assert.Equal([false, true], new[] { 70, 95 }.Select(points => RankOf(points) <= Ranks.LastWithPrize));
            Assert.Equal(1, RankOf(1101));
            Assert.Contains(rivals, rival => rival.ScoreAt(start) > 0);
            Assert.InRange(rivals[0].ScoreAt(start.AddDays(1.5)), 250, 830);
            Assert.All(rivals, rival => Assert.Equal(rival.ScoreAt(end), rival.ScoreAt(end.AddDays(9))));
            Assert.InRange(
                Rival.Draw(residents, Rival.OfSlot, $"{seed}", start, end.AddHours(-3), end)[0].ScoreAt(end), 225, 275);

            int RankOf(int points) => 1 + rivals.Count(rival => rival.ScoreAt(end) > points);
        }
    }
}
