using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Cloud.Content.NewLevels;

/// <summary>
/// Fetches corrected levels after each sync, and the levels that the profile row assigns to this player. A level that
/// the player has passed is not fetched.
/// </summary>
public sealed class LevelUpdates : Singleton<LevelUpdates>
{
    private readonly HashSet<int> _beingReported = [];
    private bool _isChecking;

    /// <summary>Takes the versions beyond the last one. That moves on only when every file of them was taken.</summary>
    public void CheckIfNewLevelExists()
    {
        if (_isChecking || !Gateway.IsOpen)
            return;
        _isChecking = true;
        Downloads.List(Location.Content(LevelFiles.CommonFolder), "").Next(DownloadVersionLevelXML)
            .Report(nameof(CheckIfNewLevelExists), _ => _isChecking = false);
    }

    /// <param name="xmlName">Items such as "150_SPL", with commas; "NA" for none.</param>
    public void DownloadPayingUserLevelXML(string xmlName)
    {
        var wanted = new List<string>();
        foreach (var item in xmlName.Split(',', StringSplitOptions.TrimEntries).Where(item => item is not ("" or "NA")))
        {
            var name = $"Level-{item}.xml";
            if (LevelFiles.LevelOf(name) is not { } level)
                Host.Log($"'{item}' in XmlName is no level: it is skipped.");
            else if (level >= UserProfile.LastUnlokedLevel)
                wanted.Add(name);
            else if (!ContentPreferences.AssignedLevelStatus(level).Value)
                UpdateAssignedLevelData(level);
        }

        if (wanted.Count > 0)
            Downloads.Fetch(
                new DownloadedLevelShelf(DownloadedLevels.Special), Location.Content(LevelFiles.SpecialFolder), wanted);
    }

    /// <summary>Marks the row of an assigned level as completed, once the player has won it.</summary>
    public void UpdateAssignedLevelData(int levelNo)
    {
        if (UserProfile.GetLevelData(levelNo) is not { LevelScore: > 0 } record
            || !Gateway.IsOpen || !_beingReported.Add(levelNo))
            return;
        Change[] completed =
        [
            Change.Set("LevelStatus", 1),
            Change.Set("LevelCompleteDate", StoredText.Of(record.CompTime)),
            Change.Set("LevelType", record.LevelType),
        ];
        CloudCall.Start(
            nameof(UpdateAssignedLevelData),
            id => Gateway.Tables.Load(Tables.AssignedLevels, new(id, levelNo)).Next(row => row?.Int("LevelStatus") == 0
                ? Gateway.Tables.Update(Tables.AssignedLevels, new(id, levelNo), completed).ForThisPlayer()
                    .Do(_ => ContentPreferences.AssignedLevelStatus(levelNo).Value = true)
                : Answer.Done()),
            _ => _beingReported.Remove(levelNo));
    }

    private Answer<Done> DownloadVersionLevelXML(IReadOnlyList<string> keys)
    {
        var files = NewFiles(keys).OrderByDescending(file => file.Version).ToList();
        if (files.Count == 0)
            return Answer.Done();
        var wanted = files.Where(file => file.Level >= UserProfile.LastUnlokedLevel).DistinctBy(file => file.Name)
            .Select(file => (Location.Content($"{LevelFiles.CommonFolder}/Version-{file.Version}"), file.Name))
            .ToList();
        return Downloads.Fetch(new DownloadedLevelShelf(DownloadedLevels.Common), wanted).Do(stored =>
        {
            if (stored.Count == wanted.Count)
                Host.Files.WhenSaved(() => Take(files[0].Version, stored), orRefused: true);
        });
    }

    // what the disk has refused is fetched again
    private static void Take(int version, IReadOnlyList<string> stored)
    {
        if (!stored.Any(DownloadedLevels.Common.IsRefused))
            ContentPreferences.LastXmlVersion.Value = version;
    }

    private IEnumerable<(int Version, int Level, string Name)> NewFiles(IEnumerable<string> keys)
    {
        foreach (var key in keys.Where(key => key.Length > 0 && key[^1] != '/'))
        {
            var parts = key.Split('/', 2);
            var version = LevelFiles.VersionOf(parts[0]);
            if (version <= ContentPreferences.LastXmlVersion.Value)
                continue;
            if (version is { } number && parts is [_, var name] && LevelFiles.LevelOf(name) is { } level)
                yield return (number, level, name);
            else
                Host.Log($"'{LevelFiles.CommonFolder}/{key}' is no level: it is skipped.");
        }
    }
}
