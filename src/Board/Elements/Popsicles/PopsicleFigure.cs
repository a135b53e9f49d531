/*
 * Draws a popsicle in its ice, and its flight to the goal once the ice is gone. OnHit adds cracks,
 * OnCollected sets the goal, and OnLeft keeps the figure for the flight. Draw switches from ice to
 * free flight when no layers are left.
 */
using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Popsicles;

/// <summary>
/// A popsicle in cracking ice. The drawings stand upright; one that lies is turned over its diagonal.
/// </summary>
internal sealed class PopsicleFigure : BigFigure
{
    /// <summary>
    /// Variants are indexes into PopsicleKind.Forms; those above LeaningRight lie to the right.
    /// </summary>
    private const int LeaningLeft = 5;
    private const int LeaningRight = 6;
    private const float TakeOff = 0.5f;
    private const float Landing = 1.2f;

    private static readonly string[] CrackSounds = ElementLook.Numbered("Ice_crack_layer_", 5);

    private readonly Popsicle _popsicle;
    private readonly (string Back, string Body, string Ice) _names;
    private readonly Matrix3x2 _pose;
    private readonly int _length;
    private readonly float _lean;
    private readonly int _shinesEvery;
    private int _cracks;
    private Vector2? _goal;

    public PopsicleFigure(Popsicle popsicle)
        : base(popsicle)
    {
        var (shape, variant) = (popsicle.Shape, popsicle.Form.Variant);
        (_popsicle, _length) = (popsicle, Math.Max(shape.Rows, shape.Columns));
        // The upper bound is left out, so a shine comes every 7 to 14 seconds, and popsicles
        // differ in their rhythm.
        _shinesEvery = popsicle.Level.Host.Effects.Next(7, 15);
        var name = "kitchen/popsicle-" + _length switch { 2 => "small", 3 => "medium", _ => "large" };
        _names = (name + "-back", name, name + "-ice");
        _lean = variant switch { LeaningLeft => 14, LeaningRight => -14, _ => 0 };
        // The drawing's top (0, 1) goes to (1, 0) for variants above 6, else to (-1, 0). Its right
        // side comes to lie below in both cases, so the left one is mirrored and not just turned.
        _pose = shape.Columns <= shape.Rows ? Matrix3x2.Identity : new(0, -1, variant > LeaningRight ? 1 : -1, 0, 0, 0);
    }

    public override void OnHit(in Hit hit)
    {
        base.OnHit(hit);
        if (Layers == 0)
            Show("popcicle_glass_break", "Last_ICe_layer_brack");
        // One hit can open several cracks, each with its own sound: with a health of 3 the first
        // hit brings one crack and the second three more. Cracks is 0 after the last hit, so
        // nothing is added then.
        for (; _cracks < _popsicle.Cracks; _cracks++)
            Stage.Hear(CrackSounds[^(_cracks + 1)]);
    }

    public override void OnCollected(GoalKind goal)
    {
        // Kept relative to its own place, as Draw needs it. Without a target the offset is zero
        // and it stays where it is.
        _goal = (Stage.TakeOff(this, goal, Landing) ?? Place) - Place;
        Show("popcicle_free", "Popsicle_Free_Collect");
    }

    public override float OnLeft()
    {
        base.OnLeft();
        return _goal is null ? 0 : Landing;
    }

    public override void Draw(Brush brush)
    {
        if (Layers == 0)
        {
            DrawFree(brush);
            return;
        }

        var posed = brush.Within(_pose);
        posed.Part(Stage.Picture(_names.Back));
        posed.Part(Stage.Picture(_names.Body), turn: _lean);
        posed.Part(Stage.Picture(_names.Ice));
        for (var crack = 5; crack > 5 - _cracks; crack--)
        {
            // Cracks 3 and 4 belong to the lower end. A length of 4 moves them by 1, a length of 2
            // not at all.
            var end = (_length - 2) / 2f * (crack is 4 or 3 ? -1 : 1);
            posed.Part(Stage.Picture("kitchen/popsicle-crack-?", crack), new(0, end));
        }

        var shine = Bump(Time % _shinesEvery, 0.8f);
        posed.Part(Stage.Picture("effects/spark"), new(-0.6f, _length / 2f - 0.4f), 0.6f * shine, Time * 90);
        brush.Left(Layers, new(Element.Shape.Columns, Element.Shape.Rows));
    }

    private void DrawFree(Brush brush)
    {
        var flown = _goal is null ? 0 : Progress(SinceLeft, TakeOff, Landing);
        // It swells to 1.25 first, then shrinks in flight to 0.9 of a cell along its length: 0.3
        // for a length of 3.
        var size = float.Lerp(1 + 0.25f * Progress(SinceLeft, 0, 0.3f), 0.9f / _length, flown);
        var place = (_goal ?? default) * flown + new Vector2(0.8f * Bump(flown, 1), 0);
        // The move comes last, so that the offset is neither turned nor scaled.
        brush.Within(_pose * Matrix3x2.CreateScale(size) * Matrix3x2.CreateTranslation(place))
            .Part(Stage.Picture(_names.Body), turn: _lean + 8 * Bump(SinceHit, 0.9f) * MathF.Sin(SinceHit * 14));
    }
}
