/*
 * Adds the jug's score, goal and drawing to ColourSet, which chooses the colour that a hit takes.
 * ColourSet empties the slot, marks the act with the slot's number and then calls Took. The figure
 * keeps its own list of colours, and lets the layers above a taken one sink.
 */
using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.ColourSets;

/// <summary>Loses a layer of juice for each of its colours, and flies to its goal when it is empty.</summary>
internal sealed class JuiceJug(Origin origin, PieceColour[] colours) : ColourSet(origin, colours)
{
    private static readonly ElementLook Jug =
        new("kitchen/juicejug") { ActSound = "multiColorJuiceSplash", FlightSound = "multiColorJarFree" };

    public override ElementLook Look => Jug;

    public override Figure MakeFigure() => new JugFigure(this);

    protected override void Took(in Hit hit)
    {
        Level.Score.AddScore(hit.IsDirect ? 500 : 250);
        // The layer is off already, so 0 means that this was the last; ColourSet removes the jug
        // after this returns.
        if (Layers == 0)
            Collect();
    }

    // the layers above the one that went sink into its place
    private sealed class JugFigure(JuiceJug jug) : Figure(jug)
    {
        private const float LayerHeight = 21 / 128f;
        private const float MarkSide = 18 / 128f;
        private const float SinkTime = 0.25f;

        /// <summary>
        /// A copy, because the jug has emptied its slot before it acts, and the splash still needs
        /// the colour.
        /// </summary>
        private readonly PieceColour[] _seen = [.. jug.Slots];
        private int _taken;

        public override void OnActed(int deed)
        {
            base.OnActed(deed);
            Stage.Play("multicolor_object_?", Place, (int)_seen[deed]);
            // Counts the layers that still stand under the taken one: for slot 3 with slot 1
            // empty, 3 - 1 = 2.
            var below = deed - _seen.AsSpan(0, deed).Count(PieceColour.None);
            Stage.Play("color bubble_?", Place + new Vector2(0, (below - 2) * LayerHeight), (int)_seen[deed]);
            (_seen[deed], _taken) = (PieceColour.None, deed);
        }

        public override void Draw(Brush brush)
        {
            brush.Part(Picture);
            DrawLayers(brush, "kitchen/juicejug-juice-?", 0);
            DrawLayers(brush, "kitchen/juicejug-emblem-?", MarkSide);
        }

        // what stands left and right in turn has room for twice a layer's height
        private void DrawLayers(Brush brush, string picture, float side)
        {
            // Stays at 1 for 0.2 seconds, so the layers hang before they sink, and reaches 0 at
            // 0.45.
            var (layer, sinking) = (0, Math.Clamp(1.8f - SinceAct / SinkTime, 0, 1));
            for (var slot = 0; slot < _seen.Length; slot++)
            {
                if (_seen[slot] == PieceColour.None)
                    continue;
                var left = slot > _taken ? sinking : 0;
                // Even layers stand left and odd ones right. A layer that sinks by one changes
                // sides, so it starts one height up on the other side and slides across as it
                // falls. Juice has a side of 0 and falls straight.
                var place = new Vector2((layer % 2 * 2 - 1) * (1 - 2 * left) * side, (layer + left) * LayerHeight);
                brush.Part(Stage.Picture(picture, (int)_seen[slot]), place);
                layer++;
            }
        }
    }
}
