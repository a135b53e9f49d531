using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Workbench.Live.Rules;

/// <summary>
/// The level reached, the stars and the scores never fall; after a kill, not below what was on the disk. A player who
/// comes back after another gets all of it again, and nobody loses a friend.
/// </summary>
internal sealed class Progress
{
    private readonly Dictionary<string, Standing> _left = [];

    // by player, all friends whom they have ever had: on this computer nobody leaves the network
    private readonly Dictionary<string, HashSet<string>> _friends = [];
    private Standing _now = new();
    private Standing _saved = new();
    private bool _mayHaveChanged;

    public Progress(Computer computer)
    {
        computer.Started += () =>
        {
            _now = _saved;
            Look();
            StackManager.Instance.Changed.Connect(computer.Host.Root, () => _mayHaveChanged = true);
        };
        computer.Stepped += () =>
        {
            if (_mayHaveChanged || UserProfile.LastUnlokedLevel != Level || Player != _now.Player)
                Look();
        };
        computer.Saved += () => _saved = _now;
    }

    public int Level => _now.Level;

    private static string Player => SocialIdentity.IsKnown ? SocialIdentity.MeId : "";

    private static IEnumerable<string> Friends => FacebookManager.Friends.Playing.Select(static friend => friend.Id);

    /// <summary>Once the cloud has had its time.</summary>
    public void CheckThatAllIsBack()
    {
        Look();
        if (_left.TryGetValue(_now.Player, out var left) && _now.IsBelow(left))
            throw new BrokenRule("progress", $"left as {left} and came back as {_now}");
        // who has logged out sees none
        var lost = _friends.GetValueOrDefault(_now.Player, []).Except(Friends).Count();
        if (lost > 0 && FacebookManager.IsUserLoggedIn)
            throw new BrokenRule("progress", $"friends are gone: {lost}");
    }

    private void Look()
    {
        var records = UserProfile.LevelDetails;
        var now = new Standing(
            Player,
            UserProfile.LastUnlokedLevel,
            records.Sum(level => level.LevelStar),
            records.Sum(level => (long)level.LevelScore));
        if (_now.Player != "" && _now.Player != now.Player)
            _left[_now.Player] = _left.TryGetValue(_now.Player, out var left) && _now.IsBelow(left) ? left : _now;
        else if (now.IsBelow(_now))
            throw new BrokenRule("progress", $"fell from {_now} to {now}");
        (_now, _mayHaveChanged) = (now, false);
        // for a moment after a switch the list is still the former player's
        if (now.Player != "")
            _friends[now.Player] =
                [.. _friends.GetValueOrDefault(now.Player, []), .. Friends.Where(id => id != now.Player)];
    }

    private sealed record Standing(string Player = "", int Level = 0, int Stars = 0, long Score = 0)
    {
        public bool IsBelow(Standing other) => Level < other.Level || Stars < other.Stars || Score < other.Score;
    }
}
