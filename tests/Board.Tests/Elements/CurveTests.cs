using System.Numerics;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Board.Tests.Elements;

public sealed class CurveTests
{
    [Fact]
    public void A_flight_is_bent_most_half_way_and_not_at_its_ends()
    {
        var (from, to, bend) = (new Vector2(1, 1), new Vector2(5, 1), new Vector2(0, 2));

        foreach (var (share, place) in new[] { (0, from), (0.5f, new Vector2(3, 3)), (1, to) })
            Assert.Equal(0, Vector2.Distance(place, Curve.At(from, to, bend, share)), 4);
    }

    [Fact]
    public void A_bend_minds_the_way_and_the_screen()
    {
        var chance = new RandomStream(1);

        Assert.True(Curves.SlerpTest9.DrawBend(Vector2.Zero, Vector2.UnitX, false, chance).X < 0);
        Assert.True(Curves.SlerpTest9.DrawBend(Vector2.UnitX, Vector2.Zero, false, chance).X > 0);
        Assert.Equal(-5 * Curve.Unit, Curves.SlerpTest5.DrawBend(Vector2.Zero, Vector2.UnitX, true, chance).X);
    }
}
