using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Workbench.Live.Rules;

/// <summary>
/// The level reached, the stars and the scores never fall; after a kill, not below what was on the disk. A player who
/// comes back after another gets all of it again.
/// </summary>
internal sealed class Progress
{
    private readonly Dictionary<string, Standing> _left = [];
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

    /// <summary>Once the cloud has had its time.</summary>
    public void CheckThatAllIsBack()
    {
        Look();
        if (_left.TryGetValue(_now.Player, out var left) && _now.IsBelow(left))
            throw new BrokenRule("progress", $"left as {left} and came back as {_now}");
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
    }

    private sealed record Standing(string Player = "", int Level = 0, int Stars = 0, long Score = 0)
    {
        public bool IsBelow(Standing other) => Level < other.Level || Stars < other.Stars || Score < other.Score;
    }
}
