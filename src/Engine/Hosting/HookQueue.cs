using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Hosting;

/// <summary>
/// Calls the hooks that belong to a step: first frames, and the frames of components that ask for them.
/// </summary>
internal sealed class HookQueue
{
    private readonly List<Component> _first = [];
    private readonly List<Component?> _framed = [];
    private readonly List<Component> _due = [];
    private int _gone;

    public bool HasWork => _first.Count > 0 || _framed.Count > _gone;

    public void Shown(Component component)
    {
        if (component is { HadFirstFrame: false, IsQueuedForFirstFrame: false })
        {
            component.IsQueuedForFirstFrame = true;
            _first.Add(component);
        }

        if (component.WantsFrames)
            _framed.Add(component);
    }

    public void Hidden(Component component)
    {
        if (!component.WantsFrames)
            return;
        var index = _framed.IndexOf(component);
        if (index < 0)
            return;
        _framed[index] = null;
        _gone++;
    }

    /// <summary>What is shown from now on has its first frame in the next step.</summary>
    public void BeginStep()
    {
        _due.Clear();
        _due.AddRange(_first);
        _first.Clear();
    }

    public void FirstFrames()
    {
        foreach (var component in _due)
        {
            component.IsQueuedForFirstFrame = false;
            if (component.IsShown)
                component.FirstFrame();
        }
    }

    public void Frames(double seconds)
    {
        for (int i = 0, count = _framed.Count; i < count; i++)
            _framed[i]?.Frame(seconds);
        if (_gone > 0)
            _framed.RemoveAll(static component => component is null);
        _gone = 0;
    }
}
