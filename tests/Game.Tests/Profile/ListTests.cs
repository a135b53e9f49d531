using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.OtherGames;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Tests.Profile;

public sealed class ListTests : IDisposable
{
    private readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(40, "3333333333333")]
    [InlineData(41, "5552223333333")]
    [InlineData(100, "5555552223333")]
    [InlineData(300, "5555555555553")]
    public void Only_the_first_reading_sets_the_quests_by_the_level(int level, string statuses)
    {
        var quests = Enumerable.Range(0, 14).Select(id =>
            $"<Quest Id='{id}' Status='Complete'><Reward rewardtype='Cake' rewardvalue='2' /></Quest>");
        _game.Write("QuestDetails.xml", $"<Resources>{string.Concat(quests)}</Resources>");
        _game.Start();
        UserProfile.LastUnlokedLevel = level;

        Assert.Equal(statuses, Load());
        Assert.Equal("3333333333333", Load());
        Assert.Equal([new(GameRewardType.Bomb, 2)], UserProfile.QuestDetails[0].RewardData);
        Assert.Equal("", UserProfile.QuestDetails[0].Localized_Id);  // the file holds progress, not texts

        static string Load()
        {
            UserProfile.LoadQuestDetails();
            return string.Concat(UserProfile.QuestDetails.Select(quest => (int)quest.Status));
        }
    }

    [Fact]
    public void The_other_games_survive_a_restart_in_their_order()
    {
        var host = _game.Start();
        UserProfile.AddDataToSpotAdXML([Other(9, "old")]);
        UserProfile.AddDataToSpotAdXML([Other(3, "a,b"), Other(1, "gone"), Other(0, "d"), Other(2, "c")]);
        UserProfile.RemoveSpotAdData(Other(7, "gone"));
        UserProfile.RemoveSpotAdData(Other(3, "unknown"));
        _game.Quit(host);

        _game.Start();
        Assert.Equal(["3 a,b", "2 c"], UserProfile.SpotAdPriorityList.Select(game => $"{game.ID} {game.BannerName}"));
    }

    private static OtherGamesBanner Other(int id, string pictures) => new() { ID = id, BannerName = pictures };
}
