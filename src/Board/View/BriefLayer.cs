using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.View;

/// <summary>
/// Things of one kind that are seen for a moment. How each looks follows from its age alone, so that they cost no
/// objects and nothing has to move them.
/// </summary>
/// <param name="parent">What it is part of.</param>
/// <param name="seconds">How long each is seen.</param>
/// <param name="usual">So many at a time cost no memory.</param>
internal abstract class BriefLayer<T>(GameObject parent, double seconds, int usual = 16) : GameObject(parent)
{
    private readonly List<(T Thing, double Start)> _things = new(usual);

    protected void Add(in T thing, double delay = 0) => _things.Add((thing, Host.Clock.Game + delay));

    protected sealed override void Draw(Painter painter)
    {
        var now = Host.Clock.Game;
        for (var i = _things.Count - 1; i >= 0; i--)
        {
            var age = now - _things[i].Start;
            if (age >= seconds)
                _things.RemoveAt(i);
            else if (age >= 0)
                Draw(painter, _things[i].Thing, (float)age);
        }
    }

    protected abstract void Draw(Painter painter, in T thing, float age);
}
