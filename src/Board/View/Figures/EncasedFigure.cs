using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.View.Figures;

/// <summary>
/// The look's flight picture inside glass or ice. The look's pictures are the front; the back goes with the last but
/// one.
/// </summary>
internal sealed class EncasedFigure(Element element, string back) : Figure(element)
{
    public override void Draw(Brush brush)
    {
        if (Layers > 1)
            brush.Part(Stage.Picture(back));
        if (Layers > 0)
            brush.Part(Stage.Picture(Look.FlightPicture!), turn: Layers == 1 ? 3 * MathF.Sin(Time * 2.6f) : 0);
        brush.Part(Picture);
    }
}
