/*
 * Draws the rotating dish and its biscuits from a copy of their colours. The dish changes its own
 * at once, so the copy tells OnHit what was there before, and both OnHit and OnActed renew it
 * afterwards. Draw then lets plate and biscuits catch up over the turn time.
 */
using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Dishes;

/// <summary>A plate that turns under its light, with biscuits that travel along and stay upright.</summary>
internal sealed class RotatingDishFigure(RotatingDish dish) : BigFigure(dish)
{
    private const string Biscuit = "kitchen/rotatingdish-biscuit-?";

    private readonly PieceColour[] _biscuits = [.. dish.Biscuits];
    private int _turns;

    public override void OnHit(in Hit hit)
    {
        base.OnHit(hit);
        for (var slot = 0; slot < _biscuits.Length; slot++)
        {
            // A difference marks the biscuit just taken. Its colour is now known only from the
            // copy, so this must run before NoteBiscuits.
            if (_biscuits[slot] != dish.Biscuits[slot])
                Stage.Play("roataion_object_?", Place + SlotAt(slot), (int)_biscuits[slot]);
        }

        NoteBiscuits();
    }

    public override void OnActed(int deed)
    {
        base.OnActed(deed);
        _turns = (_turns + 1) % RotatingDish.Slots;
        NoteBiscuits();
    }

    public override void Draw(Brush brush)
    {
        // Runs from 1 to 0 during a turn, so each biscuit starts at the slot before its own. When
        // the turns wrap from 3 to 0, the plate goes from 90 to 0 degrees, which looks the same as
        // from -270 to -360.
        var behind = 1 - Progress(SinceAct, 0, RotatingDish.TurnTime);
        brush.Part(Picture, turn: -90 * (_turns - behind));
        brush.Part(Stage.Picture("kitchen/rotatingdish-shine"));
        for (var slot = 0; slot < _biscuits.Length; slot++)
        {
            if (_biscuits[slot] != PieceColour.None)
                brush.Part(Stage.Picture(Biscuit, (int)_biscuits[slot]), SlotAt(slot - behind), 0.94f);
        }
    }

    /// <summary>
    /// Quarters run clockwise from the top: 0 gives (0, 1), 1 gives (1, 0), and fractions lie on
    /// the circle between.
    /// </summary>
    private static Vector2 SlotAt(float quarters) =>
        new(MathF.Sin(quarters * MathF.PI / 2), MathF.Cos(quarters * MathF.PI / 2));

    private void NoteBiscuits()
    {
        for (var slot = 0; slot < _biscuits.Length; slot++)
            _biscuits[slot] = dish.Biscuits[slot];
    }
}
