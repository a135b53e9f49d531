using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Engine.Scene;

/// <summary>
/// One thing in the scene's tree: a place, a switch, children and components. Positions are board units, y points up;
/// the view is 10 units high with its origin in the middle.
/// </summary>
public partial class GameObject : WorkOwner
{
    private static readonly Component[] NoComponents = [];

    private ObjectList _children;
    private Component[] _components = NoComponents;
    private bool _isOn = true;
    private bool _isShown;
    private bool _isAlive = true;

    public GameObject(GameObject parent, string name = "")
        : base(parent.Host)
    {
        Name = name.Length > 0 ? name : GetType().Name;
        Parent = parent;
        parent._children.Insert(parent._children.Count, this);
        parent.OnChildrenChanged();
        _isShown = parent._isShown;
        // code that outlives its object may go on building: what it makes is as dead as its parent
        _isAlive = parent._isAlive;
        if (_isAlive)
            Host.LiveObjects++;
    }

    internal GameObject(GameHost host)
        : base(host)
    {
        Name = "Root";
        _isShown = true;
    }

    public string Name { get; set; }

    public GameObject? Parent { get; private set; }

    public ref readonly ObjectList Children => ref _children;

    public sealed override bool IsAlive => _isAlive;

    public sealed override bool IsShown => _isShown;

    /// <summary>Counts the lives that a pooled object has had; see <see cref="Ref{T}"/>.</summary>
    internal int Life { get; set; }

    /// <summary>Given back to its pool.</summary>
    internal bool Rests { get; set; }

    /// <summary>The object's own switch. It is shown when it and all its parents are on.</summary>
    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value || !_isAlive)
                return;
            _isOn = value;
            Parent?.OnChildrenChanged();
            if (!value)
                HideTree();
            // also if a hook switched it on again while it was being hidden
            if (_isOn && (Parent?._isShown ?? true))
                ShowTree();
        }
    }

    public override string ToString() => Parent?.Parent is null ? Name : $"{Parent}/{Name}";

    /// <summary>
    /// Adds a component. On a shown object it wakes and shows inside this call, on a hidden one later.
    /// </summary>
    public T Add<T>(T component)
        where T : Component
    {
        component.Attach(this);
        _components = [.. _components, component];
        if (_isShown)
            component.Show();
        return component;
    }

    public T Add<T>()
        where T : Component, new() => Add(new T());

    public T? Get<T>()
        where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found)
                return found;
        }

        return null;
    }

    /// <summary>Puts the object below another parent; it keeps its place in the world or its local place.</summary>
    public void MoveBelow(GameObject parent, bool keepWorldPlace = true)
    {
        if (parent == Parent || !_isAlive || Parent is null)
            return;
        if (!parent._isAlive)
        {
            Destroy();
            return;
        }

        var place = WorldPosition;
        Parent._children.Remove(this);
        Parent.OnChildrenChanged();
        Parent = parent;
        parent._children.Insert(parent._children.Count, this);
        parent.OnChildrenChanged();
        if (keepWorldPlace)
            WorldPosition = place;
        if (_isShown && !parent._isShown)
            HideTree();
        else if (!_isShown && parent._isShown && _isOn)
            ShowTree();
    }

    /// <summary>Moves the object among its siblings: later ones are drawn above earlier ones.</summary>
    public void SetSiblingIndex(int index)
    {
        if (Parent is null || !_isAlive)
            return;
        Parent._children.Remove(this);
        Parent._children.Insert(Math.Clamp(index, 0, Parent._children.Count), this);
        Parent.OnChildrenChanged();
    }

    /// <summary>
    /// Ends the object at once, with all below it. Code that already runs on it goes on to its next wait or its end.
    /// </summary>
    public void Destroy()
    {
        if (!_isAlive || Parent is null)
            return;
        _isOn = false;
        HideTree();
        Parent._children.Remove(this);
        Parent.OnChildrenChanged();
        DestroyTree();
    }

    /// <summary>Destroys everything below this object.</summary>
    public void DestroyChildren()
    {
        foreach (var child in _children)
            child.Destroy();
    }

    internal void Remove(Component component)
    {
        if (Array.IndexOf(_components, component) < 0)
            return;
        _components = Array.FindAll(_components, other => other != component);
        component.Destroy();
    }

    /// <summary>
    /// Ends what the object and all below it run, as destroying would, but leaves them to be used again.
    /// </summary>
    internal void EndLife()
    {
        IsOn = false;
        ForgetTree();
    }

    /// <summary>
    /// A child came, went, was switched or changed its size: rows and grids place their children anew.
    /// </summary>
    protected internal virtual void OnChildrenChanged()
    {
    }

    private void ShowTree()
    {
        if (_isShown || !_isOn)
            return;
        _isShown = true;
        foreach (var component in _components)
        {
            component.Show();
            if (!_isShown)
                return;
        }

        foreach (var child in _children)
        {
            if (child.Parent == this)
                child.ShowTree();
            if (!_isShown)
                return;
        }
    }

    private void HideTree()
    {
        if (!_isShown)
            return;
        foreach (var child in _children)
            child.HideTree();
        if (!_isShown)
            return;
        _isShown = false;
        foreach (var component in _components)
        {
            component.Hide();
            if (_isShown)
                return;
        }

        EndWork(onlyWhatHidingEnds: true);
    }

    private void DestroyTree()
    {
        // a hook may have destroyed it while it was being hidden
        if (!_isAlive)
            return;
        _isAlive = _isShown = false;
        foreach (var child in _children)
            child.DestroyTree();
        foreach (var component in _components)
            component.Destroy();
        EndWork(onlyWhatHidingEnds: false);
        Life++;
        Host.LiveObjects--;
    }

    private void ForgetTree()
    {
        foreach (var child in _children)
            child.ForgetTree();
        foreach (var component in _components)
            component.EndAllWork();
        EndWork(onlyWhatHidingEnds: false);
        _lifts = [];
        Life++;
    }
}
