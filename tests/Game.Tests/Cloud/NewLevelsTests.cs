using System.Xml.Linq;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud.Content.NewLevels;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.LevelWon;
using Marrowbloom.Game.Spare.Records;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Cloud;

public sealed class NewLevelsTests : IDisposable
{
    private readonly Device _device = new Device().Start();

    private Published Publish => new(_device.Side.Cloud);

    private IEnumerable<string> Fetched =>
        _device.Faults.Calls.Where(call => call is { Port: "Objects", Operation: "Get" }).Select(call => call.Target)
            .Where(key => key.EndsWith(".xml", StringComparison.Ordinal));

    public void Dispose() => _device.Dispose();

    [Fact]
    public void Of_newer_versions_the_newest_file_of_each_level_still_to_play_is_taken()
    {
        Device.Reach(40);
        Publish.File("common-levels/Version-15/Level-41.xml", Published.Packaged(1));
        Publish.File("common-levels/Version-16/Level-5.xml", Published.Packaged(1));
        Publish.File("common-levels/Version-16/Level-300.xml", Published.Packaged(1));
        Publish.File("common-levels/Version-17/Level-300.xml", "\uFEFF \n" + Published.Packaged(7));
        Publish.File("common-levels/Version-16/Level-40_EM.xml", Published.Packaged(1));
        _device.Settle().Sync();

        Assert.Equal(["common-levels/Version-17/Level-300.xml", "common-levels/Version-16/Level-40_EM.xml"], Fetched);
        _device.Start();
        Assert.Equal(17, ContentPreferences.LastXmlVersion.Value);
        var level = LevelLoader.ReadLevel(300)!;
        Assert.StartsWith("Server_", level.LevelType);
        Assert.Equal(LevelReader.Read(Published.Packaged(7)).StarScores, level.Document.StarScores);
        Reach(300);
        _device.OpenMap();
        Assert.StartsWith("Server_", _device.Win(300));
    }

    [Theory]
    [InlineData("too large")]
    [InlineData("entity")]
    [InlineData("no goal")]
    public void A_file_that_is_refused_stores_nothing_and_holds_the_version_back(string fault)
    {
        var sound = Published.Packaged(2);
        Publish.File("common-levels/Version-18/Level-2.xml", sound);
        Publish.File("common-levels/Version-18/Level-1.xml", fault switch
        {
            "too large" => sound + new string(' ', LevelFiles.MostBytes),
            "entity" => """<!DOCTYPE a [<!ENTITY b "c">]>""" + XElement.Parse(sound),
            _ => LevelSketch.ToXml("moves 10\n\n" + string.Concat(Enumerable.Repeat("11441\n", 5))).ToString(),
        });
        _device.Settle();

        Assert.Equal(
            (false, true), (DownloadedLevels.Common.Has("Level-1.xml"), DownloadedLevels.Common.Has("Level-2.xml")));
        Assert.Equal(15, ContentPreferences.LastXmlVersion.Value);
        Assert.Equal("EasyMedium", LevelLoader.ReadLevel(1)!.LevelType);
    }

    [Fact]
    public void Levels_that_the_disk_refuses_are_fetched_again()
    {
        _device.Settle();
        Publish.File("common-levels/Version-16/Level-41.xml", Published.Packaged(1));
        var disk = _device.Host.Files.Disk!;
        disk.BeforeChange = path =>
            _ = Path.GetDirectoryName(path) == _device.Folder ? "" : throw new IOException("No space left on device");
        _device.Sync();
        _device.Host.Files.Flush();
        _device.Host.Run(1);
        Assert.Equal(15, ContentPreferences.LastXmlVersion.Value);

        disk.BeforeChange = _ => { };
        _device.Sync();
        _device.Host.Files.Flush();
        _device.Host.Run(1);
        Assert.Equal(16, ContentPreferences.LastXmlVersion.Value);
        Assert.Equal(2, Fetched.Count());
    }

    [Fact]
    public void Keys_and_items_that_are_no_level_are_never_asked_for()
    {
        string[] keys =
            ["Version-18/../Level-1.xml", "Version-18/", "Version-x/Level-1.xml", "Version-18/Level-1_X.xml"];
        _device.Rewire = (ports, _) => ports with { Objects = new Listing(keys) };
        _device.Start().Settle();
        _device.Put("XmlName", "../../Level-3,3/4, ,-1");
        _device.Sync();

        Assert.Empty(Fetched);
        Assert.Contains(_device.Log, line => line.Contains("Version-18/../Level-1.xml"));
    }

    [Fact]
    public void An_assigned_level_is_fetched_until_it_is_won_and_then_reported_once()
    {
        Device.Reach(151);
        _device.Settle();
        Key Assigned(int level) => new(UserProfile.UniqueId, level);
        foreach (var level in new[] { 150, 151 })
        {
            Publish.File($"special-levels/Level-{level}_SPL.xml", Published.Packaged(3));
            _device.Cloud.Update(Tables.AssignedLevels, Assigned(level), [Change.Set("LevelStatus", 0)]);
        }

        _device.Put("XmlName", "150_SPL, 151_SPL");
        DataBaseManager.UpdateUserProfileData();
        _device.Sync();
        _device.Sync();

        Assert.Single(_device.Faults.Calls, call => call.IsWrite && call.Target == Tables.AssignedLevels.Name);
        Assert.Equal(1, _device.Cloud.Load(Tables.AssignedLevels, Assigned(150))!["LevelStatus"]);
        Assert.Equal(0, _device.Cloud.Load(Tables.AssignedLevels, Assigned(151))!["LevelStatus"]);
        Assert.Equal(["special-levels/Level-151_SPL.xml"], Fetched.Distinct());
        _device.OpenMap();
        Assert.Equal("Server_Special", _device.Win(151));
    }

    [Fact]
    public void An_episode_is_asked_for_from_the_last_packaged_one_on_and_arrives_in_any_order()
    {
        Publish.Episode(84);
        Publish.Announce(2530);
        Reach(2460);
        _device.Settle();
        Assert.DoesNotContain(_device.Faults.Calls, call => call.Target == Tables.EpisodeUpdates.Name);

        Reach(2461);
        _device.Start();
        _device.Faults.Rule = call => call.Port == "Objects" ? Fault.Delay(0.1 + (call.Number * 7 % 5 * 0.3)) : null;
        _device.OpenMap();
        var map = _device.Host.Root.All<EpisodeScrollManager>().Single();
        var place = map.ScrollPosition;
        Assert.Equal(83, map.Map.Sections);
        _device.Host.Run(20);

        Assert.Equal((2520, 84, 2461), (UserProfile.TotalLevels, map.Map.Sections, UserProfile.LastUnlokedLevel));
        Assert.Equal(place, map.ScrollPosition, tolerance: 1);
        map.MoveEpisodeToLevel1(2520);
        Assert.Equal(0, map.SideOf(2520));
        Assert.True(map.Box.Under(map.WorldMatrix).Contains(map.ButtonOf(2520)!.WorldPosition));
        Assert.Equal([5, 12], UpdateManager.Instance.EpisodeDetails.Single().RateButton);
        Assert.True(LevelPrompts.HasRateButton(12) && LevelPrompts.AsksForRating(2500)
            && LevelPrompts.AsksForFriends(2501));
        Assert.Single(LevelDifficultiesGetter.Instance.HardLevelDataFromList, 2495);
    }

    [Fact]
    public void Who_had_won_the_last_level_plays_on_and_is_still_there_after_a_start_without_the_cloud()
    {
        Publish.Episode(84);
        Publish.Episode(85);
        Publish.Announce(2550);
        Reach(2490);
        UserProfile.UpdateLevelData(new() { LevelNo = 2490, LevelScore = 100, LevelStar = 1 });
        _device.Start().OpenMap();
        _device.Host.Run(20);
        Assert.Equal((2550, 2491), (UserProfile.TotalLevels, UserProfile.LastUnlokedLevel));

        Assert.StartsWith("Runtime_", _device.Win(2491));

        _device.Start(age: 10).Settle();
        Assert.Equal((2550, 2492), (UserProfile.TotalLevels, UserProfile.LastUnlokedLevel));
        Assert.DoesNotContain(_device.Faults.Calls, call => call.Port is "Tables" or "Objects");
    }

    [Theory]
    [InlineData("a level is missing")]
    [InlineData("a level fails")]
    [InlineData("another number")]
    [InlineData("ten levels")]
    public void A_faulty_episode_is_left_alone_until_the_next_start(string fault)
    {
        Publish.Episode(84, without: fault == "a level is missing" ? 2500 : 0, fault switch
        {
            "another number" => Published.EpisodeFile(85),
            "ten levels" => Published.EpisodeFile(84, levels: 10),
            _ => null,
        });
        Publish.Announce(2520);
        Reach(2470);
        _device.Start().Faults.Rule = call =>
            fault == "a level fails" && call.Target.EndsWith("2500.xml", StringComparison.Ordinal) ? Fault.Fail : null;
        _device.Host.Run(20);
        var requests = Fetched.Count();
        DataBaseManager.CallOnSessionUpdate();
        _device.Host.Run(120);
        Assert.Equal((2490, requests), (UserProfile.TotalLevels, Fetched.Count()));

        // what was announced is taken up again, but not without consent
        Publish.Episode(84);
        _device.Start(age: 10).Settle();
        Assert.Equal((2490, 0), (UserProfile.TotalLevels, Fetched.Count()));
        _device.Start().Settle();
        Assert.Equal((2520, 1), (UserProfile.TotalLevels, Fetched.Count()));
    }

    [Theory]
    [InlineData("1.2.9", true)]
    [InlineData("1.2.0", false)]
    public void A_version_that_packages_an_episode_removes_its_download(string former, bool stays)
    {
        string[] names = ["Episode-83.xml", "Level-2461.xml", "Level-2490_SP.xml", "Level-2491.xml"];
        Array.ForEach(names, name => DownloadedLevels.OfEpisodes.Save(name, "<a />"));
        (ContentPreferences.OldVersion.Value, ContentPreferences.LastVersionStaticEpisodes.Value) = (former, 82);
        _device.Start();
        Assert.Equal([stays, stays, stays, true], names.Select(DownloadedLevels.OfEpisodes.Has));
    }

    [Fact]
    public void The_files_that_an_update_describes_arrive_and_its_version_is_noted()
    {
        var update = new LevelUpdateData(16, Id: 1, ["Level-2.xml", "Level-3_H.xml"], ForceUpdate: 0, "", "", "");
        foreach (var name in update.XmlNames)
            Publish.File($"common-levels/Version-{update.LevelUpdateVersion}/{name}", Published.Packaged(1));
        _device.Settle().Sync();
        Assert.All(update.XmlNames, name => Assert.True(DownloadedLevels.Common.Has(name)));
        Assert.Equal(update.LevelUpdateVersion, ContentPreferences.LastXmlVersion.Value);
    }

    private static void Reach(int level)
    {
        Device.Reach(1);
        SamplePlayer.Reach(level);
    }

    private sealed class Listing(string[] names) : IObjects
    {
        public Answer<Names> List(Location where, string prefix, string? after = null) =>
            Answer.Of(new Names(names, null));

        public Answer<byte[]> Get(Location where, string name, int maxBytes) => Answer.Error<byte[]>("not here");
    }
}
