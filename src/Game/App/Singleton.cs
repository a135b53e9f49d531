using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.App;

/// <summary>
/// Base of the managers: one of each kind in a running game, reached from anywhere as <c>Kind.Instance</c>. The start
/// makes them in one written order; none is made on first use, and two games on two threads share nothing.
/// </summary>
public abstract class Singleton<T> : Component
    where T : Singleton<T>
{
    protected Singleton()
    {
        if (Host.Find<T>() is not null)
            throw new InvalidOperationException($"{typeof(T).Name} is made twice");
        Host.Provide((T)this);
    }

    /// <summary>The running game's manager. It is an error to ask before the start has made it.</summary>
    public static T Instance => GameHost.Current.Get<T>();
}
