using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Social.Parts;

/// <summary>Which entries of a list are ticked.</summary>
/// <param name="entries">The list, which may change.</param>
/// <param name="isWanted">Whether one is ticked that the player has not touched; none: all are.</param>
internal sealed class Selection<T>(Func<IReadOnlyList<T>> entries, Func<T, bool>? isWanted = null)
    where T : notnull
{
    private readonly Dictionary<T, bool> _touched = [];

    public Signal Changed { get; } = new();

    public IReadOnlyList<T> Entries => entries();

    public IEnumerable<T> Ticked => Entries.Where(IsTicked);

    public bool IsAllTicked => Entries.All(IsTicked);

    public bool IsTicked(T entry) =>
        _touched.TryGetValue(entry, out var isTicked) ? isTicked : isWanted?.Invoke(entry) != false;

    public void Toggle(T entry)
    {
        _touched[entry] = !IsTicked(entry);
        Changed.Emit();
    }

    public void SetAll(bool isTicked)
    {
        foreach (var entry in Entries)
            _touched[entry] = isTicked;
        Changed.Emit();
    }
}
