/*
 * Recolours pieces at a distance, in two steps. TakeHit only loads the can into
 * ColourGeneratorCrew, and the crew later calls Pour, which throws a blob at each cell drawn from
 * those that Suits accepts. A hit neither removes the can nor wears it down.
 */
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.ColourGenerators;

/// <summary>A group beside it makes it pour its colour over plain pieces of other colours. Blasts pass it by.</summary>
internal sealed class ColourGenerator(Origin origin, int count) : Element(origin)
{
    private static readonly Traits Standing = new(Fall.IsPassed, Hits.AnyGroup);

    private static readonly ElementLook Can = new("blocks/colour-generator-?")
    {
        ActEffect = "mixer_color_splash_out?",
        ActSound = "juiceSplash",
        MostHeard = 4,
    };

    public override Traits Traits => Standing;

    public override ElementLook Look => Can;

    public override void TakeHit(in Hit hit) => Level.Crew<ColourGeneratorCrew>().Load(this);

    /// <summary>
    /// A count of 5 is worth 5 while an order for its colour is open, but 1 when that order is met
    /// or there is none.
    /// </summary>
    public override double Worth(in Hit hit) => count * (Level.Goals.OrderOf(Colour) is { IsMet: false } ? 1 : 0.2);

    public void Pour()
    {
        Act();
        foreach (var cell in Level.Targets.Draw(Suits, count))
        {
            // The piece changes only when the blob lands, not when it is thrown.
            Level.Throws.Send(this, new Throw(cell, 0.5, to => Level.Changes.ChangeCandyColor(to, Colour))
            {
                Delay = 0.2,
                Picture = "blocks/gumball-?",
                LandEffect = "mixer_splash_?",
                LandSound = "colorChangerChange",
            });
        }
    }

    public override Figure MakeFigure() => new CanFigure(this);

    /// <summary>
    /// The pattern comes first, so that a cell without a piece is turned down before its colour is
    /// read.
    /// </summary>
    private bool Suits(BlockManager cell) =>
        cell is { Piece.IsPlain: true, Cover: null or { Traits.LetsColourIn: true } } && cell.Piece.Colour != Colour;

    private sealed class CanFigure(ColourGenerator generator) : Figure(generator)
    {
        public override void Draw(Brush brush)
        {
            // Tips over within 0.2 seconds, stays down until 0.6 and is upright again at 0.9; the
            // clamp keeps it upright after that.
            var tipped = Math.Clamp(Math.Min(SinceAct / 0.2f, (0.9f - SinceAct) / 0.3f), 0, 1);
            brush.Part(Picture, new(0.1f * tipped, 0.1f * tipped), turn: 30 * tipped + MathF.Sin(Time * 2));
        }
    }
}
