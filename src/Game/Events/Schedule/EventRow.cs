using System.Text.RegularExpressions;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Events.Schedule;

/// <summary>The one live row of an event's table, with what all five tables have in common.</summary>
/// <param name="Row">Its attributes.</param>
public sealed record EventRow(Row Row)
{
    private static readonly TimeSpan LeastTime = TimeSpan.FromHours(2);

    /// <summary>The key in the tables that count their rows.</summary>
    public int Id => Row.Int("Id", 1);

    public string StartDate => Row.Text("StartDate");

    public string EndDate => Row.Text("EndDate");

    public string Rewards => Row.Text("Rewards");

    /// <summary>In UTC; a date that can't be read is long past.</summary>
    public DateTime End => StoredText.Date(EndDate) ?? DateTime.MinValue;

    public TimeSpan Left => End - IpAddressManager.Now;

    /// <summary>Players are spared an event that is about to end; testers get it to the last second.</summary>
    public bool IsWorthStarting => Left > TimeSpan.Zero && (IpAddressManager.IsForTesters || Left >= LeastTime);

    /// <summary>The row names this version of the game among those that must not take part.</summary>
    public bool ExcludesThisVersion =>
        Regex.Split(Row.Text("GoogleExcludeVersions"), @"[^\w.]+").Contains(UserProfile.AppVersion);
}
