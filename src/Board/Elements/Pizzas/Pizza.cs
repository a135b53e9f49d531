/*
 * A pizza gives up one layer, a slice, for each hit and counts it towards the order. PizzaFigure
 * draws what is left, and PizzaCrew removes the empty plates one at a time.
 */
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Pizzas;

/// <summary>Gives up a slice for each hit. The empty plate holds its columns until the board has settled.</summary>
internal sealed class Pizza(Origin origin) : BigObject(origin)
{
    private static readonly Traits Served = new(Fall.Stops, Hits.AnyGroup | Hits.Direct);

    /// <summary>
    /// Look takes Variant - 1 as the index, so this order must match PizzaKind.Forms. PizzaFigure
    /// makes the slice names by replacing "plate" in these pictures.
    /// </summary>
    private static readonly ElementLook[] Plates =
        [.. new[] { "pizza", "panpizza-tall", "panpizza-wide" }.Select(name =>
        new ElementLook($"kitchen/{name}-plate")
        {
            HitEffect = "pizza_slice",
            HitSounds = ["Pizza_Break"],
            LeaveEffect = "pizza_plate_break",
            LeaveSound = "Pizza_Dis_Break",
        })];

    public override Traits Traits => Served;

    public override ElementLook Look => Plates[Form.Variant - 1];

    private bool IsLarge => Form.Variant != 1;

    public override void TakeHit(in Hit hit)
    {
        Count();
        // The last slice pays the large sum instead of the small one. A round pizza gives 5 × 750
        // + 5000 = 8750 in all, a large one 7 × 1000 + 7500 = 14500.
        Level.Score.AddScore(LoseLayer(this) ? IsLarge ? 7500 : 5000 : IsLarge ? 1000 : 750);
    }

    public override IEnumerator<Wait> Leave() => Vanish(0.5);

    public override Figure MakeFigure() => new PizzaFigure(this);
}
