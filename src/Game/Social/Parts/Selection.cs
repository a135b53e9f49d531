using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Social.Parts;

/// <summary>Which entries of a list are ticked. Each begins ticked, also one that comes later.</summary>
internal sealed class Selection<T>(Func<IReadOnlyList<T>> entries)
{
    private readonly HashSet<T> _unticked = [];

    public Signal Changed { get; } = new();

    public IReadOnlyList<T> Entries => entries();

    public IEnumerable<T> Ticked => Entries.Where(IsTicked);

    public bool IsAllTicked => Entries.All(IsTicked);

    public bool IsTicked(T entry) => !_unticked.Contains(entry);

    public void Toggle(T entry)
    {
        if (!_unticked.Remove(entry))
            _unticked.Add(entry);
        Changed.Emit();
    }

    public void SetAll(bool isTicked)
    {
        _unticked.Clear();
        _unticked.UnionWith(isTicked ? [] : Entries);
        Changed.Emit();
    }
}
