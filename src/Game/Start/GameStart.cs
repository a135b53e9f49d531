using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Game.Start;

/// <summary>Where the game begins, in a window and headless alike.</summary>
public static class GameStart
{
    public static void Begin(GameHost host)
    {
        for (var i = 0; i < 6; i++)
        {
            var piece = new SpriteObject(host.Root, $"board/piece-{i + 1}") { Position = new(i % 2 * 2 - 1, i / 2 * 2 - 2) };
            piece.MoveBy(new(0, 0.3f), 0.6).SetDelay(i * 0.1).SetEase(Ease.InOutSine).SetLoops(-1, back: true);
        }
    }
}
