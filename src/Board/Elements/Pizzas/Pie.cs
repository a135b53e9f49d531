/*
 * A pie is a big object whose layers are its quarters. Each hit scores, counts one towards the
 * order and takes a layer, and Leave clears the dish with points of its own. PieFigure draws the
 * dish, the quarters left and the one just taken.
 */
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Pizzas;

/// <summary>Gives up a quarter for each hit.</summary>
internal sealed class Pie(Origin origin) : BigObject(origin)
{
    private static readonly Traits Served = new(Fall.Stops, Hits.AnyGroup | Hits.Direct);

    private static readonly ElementLook Dish = new("kitchen/pie-dish")
    {
        HitEffect = "pie2X2_object",
        HitSounds = ["pieLayerDestroy"],
        LeaveEffect = "pie_dish_break",
        LeaveSound = "pieDishBreak",
    };

    public override Traits Traits => Served;

    public override ElementLook Look => Dish;

    public override bool LeavesWithOthers => true;

    /// <summary>
    /// A hit takes one quarter whatever its kind, but a direct one pays more: four direct hits give
    /// 1200 points here, four others 800.
    /// </summary>
    public override void TakeHit(in Hit hit)
    {
        Level.Score.AddScore(hit.IsDirect ? 300 : 200);
        Count();
        LoseLayer(this);
    }

    public override IEnumerator<Wait> Leave() => Vanish(0, points: 500);

    public override Figure MakeFigure() => new PieFigure(this);

    // the quarter that was just taken lifts off and fades
    private sealed class PieFigure(Pie pie) : Figure(pie)
    {
        private const string Quarter = "kitchen/pie-?";
        private const float LiftTime = 0.4f;

        public override void Draw(Brush brush)
        {
            brush.Part(Picture);
            for (var quarter = 1; quarter <= Layers; quarter++)
                brush.Part(Stage.Picture(Quarter, quarter));
            // With two layers left, quarters 1 and 2 are drawn above and quarter 3 lifts off here.
            // After 0.2 seconds share is 0.5, so it is 0.25 higher, 1.15 times as large and at
            // 0.75 alpha.
            if (SinceHit / LiftTime is < 1 and var share)
            {
                brush.Part(Stage.Picture(Quarter, Layers + 1), new(0, 0.5f * share), 1 + 0.3f * share,
                    alpha: 1 - share * share);
            }
        }
    }
}
