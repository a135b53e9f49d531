using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Pizzas;

/// <summary>A plate with the slices that are left. The one that was just taken lifts off and fades.</summary>
internal sealed class PizzaFigure(Pizza pizza) : Figure(pizza)
{
    private const float LiftTime = 0.4f;

    private readonly string _slices = pizza.Look.Pictures[0].Replace("plate", "slice-?", StringComparison.Ordinal);

    public override void Draw(Brush brush)
    {
        brush.Part(Picture);
        var taken = Element.Form.Layers - Layers;
        for (var slice = taken + 1; slice <= Element.Form.Layers; slice++)
            brush.Part(Stage.Picture(_slices, slice));
        if (taken > 0 && SinceHit / LiftTime is < 1 and var share)
            brush.Part(Stage.Picture(_slices, taken), new(0, 0.35f * share), 1 + 0.5f * share,
                alpha: 1 - share * share);
    }
}
