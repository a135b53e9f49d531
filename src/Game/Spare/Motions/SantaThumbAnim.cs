/*
 * Runs a coroutine that waits one second, then by turns bobs the object and calls Rest to bring it
 * home; hiding calls Rest, too.
 */
using System.Numerics;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>A thumb that bobs for a second and rests for two.</summary>
public sealed class SantaThumbAnim : Component
{
    private Vector2? _pos;

    protected override void OnShow() => Run(ThumbAnim());

    protected override void OnHide() => Rest();

    private IEnumerator<Wait> ThumbAnim()
    {
        _pos ??= Object.Position;
        yield return Wait.Seconds(1);
        while (true)
        {
            Object.MoveBy(new(0, -0.05f), 0.25).SetLoops(-1, back: true);
            yield return Wait.Seconds(1);
            Rest();
            yield return Wait.Seconds(2);
        }
    }

    private void Rest()
    {
        // A tween still running would move the object off again after the reset.
        Object.StopTweens();
        Object.Position = _pos ?? Object.Position;
    }
}
