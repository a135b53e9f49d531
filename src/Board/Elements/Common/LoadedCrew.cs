using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Common;

/// <summary>A crew whose elements are loaded by hits and act in a later step.</summary>
internal abstract class LoadedCrew<T> : Crew
    where T : Element
{
    private List<T> _loaded = [];

    public void Load(T element)
    {
        if (!_loaded.Contains(element))
            _loaded.Add(element);
    }

    /// <summary>
    /// The step: nothing to wait for when none is loaded. One that is loaded meanwhile acts the next time.
    /// </summary>
    public IEnumerator<Wait>? Fire()
    {
        if (_loaded.Count == 0)
            return null;
        var loaded = _loaded;
        _loaded = [];
        return Fire(loaded);
    }

    /// <summary>Lets them act, given in the order in which they were loaded.</summary>
    /// <returns>What the step waits for, if anything.</returns>
    protected abstract IEnumerator<Wait>? Fire(List<T> loaded);
}
