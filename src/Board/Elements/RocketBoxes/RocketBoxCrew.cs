using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.RocketBoxes;

/// <summary>
/// Fires the opened boxes: at elements and jelly first, then at powers, and at plain pieces when nothing else is left.
/// </summary>
internal sealed class RocketBoxCrew : LoadedCrew<RocketBox>
{
    private const int RocketsInBox = 2;

    protected override IEnumerator<Wait> Fire(List<RocketBox> loaded)
    {
        var struck = new List<BlockManager>();
        foreach (var box in loaded)
        {
            if (box.IsGone)
                continue;
            for (var i = 0; i < RocketsInBox && Aim() is { } cell; i++)
            {
                Level.Throws.Send(box, new Throw(cell, 0.9, struck.Add)
                {
                    Delay = 0.1,
                    Picture = "kitchen/rocketbox-rocket",
                    Curve = Curves.SlerpTest_RocketBox,
                    LandEffect = "rocket_box_collide",
                    LandSound = "RocketCollideWithObject",
                });
            }

            Level.Changes.Remove(box);
        }

        yield return Wait.Until(() => Level.Throws.InAir == 0);
        yield return Wait.For(Level.Changes.Clear(struck, HitSource.Rocket));
        yield return Wait.Seconds(0.2);
    }

    private static bool IsInTheWay(BlockManager cell) => cell.Element?.IsWorthRocket(cell) == true
        || cell is { IsOpen: true, Jelly: > 0, Piece: { Element: null or { Traits.ShieldsJelly: false } } };

    private BlockManager? Aim() => Draw(IsInTheWay) ?? Draw(cell => cell.HasPower) ?? Draw(Targets.IsPlain);

    // what a burst has hit in this pass takes no second hit
    private BlockManager? Draw(Predicate<BlockManager> suits) => Level.Targets.Draw(cell =>
        suits(cell) && !Level.Cycle.DowngradedBlocks.Contains(cell) && cell.Element?.HitIn != Level.Cycle);
}
