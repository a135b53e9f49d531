using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Workbench.Live.Rules;

/// <summary>The level reached, the stars and the scores never fall; after a kill, not below what was on the disk.</summary>
internal sealed class Progress
{
    private Standing _now;
    private Standing _saved;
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
            if (_mayHaveChanged || UserProfile.LastUnlokedLevel != Level)
                Look();
        };
        computer.Saved += () => _saved = _now;
    }

    public int Level => _now.Level;

    private void Look()
    {
        var records = UserProfile.LevelDetails;
        var now = new Standing(
            UserProfile.LastUnlokedLevel, records.Sum(level => level.LevelStar), records.Sum(level => (long)level.LevelScore));
        if (now.Level < _now.Level || now.Stars < _now.Stars || now.Score < _now.Score)
            throw new BrokenRule("progress", $"fell from {_now} to {now}");
        (_now, _mayHaveChanged) = (now, false);
    }

    private readonly record struct Standing(int Level, int Stars, long Score);
}
