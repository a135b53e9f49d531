using System.Text;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud.Content.NewLevels;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Game.Tests.Cloud;

/// <summary>Publishes levels and episodes made of packaged documents, as an operator would.</summary>
internal sealed class Published(ICloud cloud)
{
    private const string Bucket = "marrowbloom-test";

    private static readonly AssetStore Assets = new(ContentFolder.Find(), null, _ => { });

    public static string Packaged(int level) => Assets.Text($"Xmls/Levels/Level-{level}")!;

    public static string EpisodeFile(int number, int levels = 30) => $"""
        <Episode>
          <TotalLevels value="{levels}" /><EpisodeNumber value="{number}" /><EpisodeName value="Far Beds" />
          <Frequencies>
            <RateButton value="0,5,5,x,12" /><RatePopup value="2500" /><FbLogin value="2501" />
          </Frequencies>
          <HardLevelDetails value="2495,2495" />
        </Episode>
        """;

    public void File(string key, string text) => cloud.Objects.Put(Bucket, key, Encoding.UTF8.GetBytes(text));

    /// <summary>Thirty times the first level, but for the one that is left out.</summary>
    public void Episode(int number, int without = 0, string? file = null)
    {
        var folder = LevelFiles.GetEpisodeBucketName(number);
        File($"{folder}/Episode-{number}.xml", file ?? EpisodeFile(number));
        foreach (var level in Enumerable.Range((number * 30) - 29, 30).Where(level => level != without))
            File($"{folder}/Level-{level}.xml", Packaged(1));
    }

    public void Announce(int levels) => cloud.Tables.Save(
        Tables.EpisodeUpdates, new Row { ["AppVersion"] = "1.2.9", ["Platform"] = "Google", ["TotalLevels"] = levels });
}
