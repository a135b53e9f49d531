/*
 * Holds the state of a candy dish: its present colour, the colours it may take and its way through
 * them. The constructor enters it in DishCrew, which calls ChangeColour on it until it is gone. A
 * hit takes a layer, and Leave then plays the end: it throws the last colour at plain pieces and
 * removes the dish. CandyDishFigure follows through Act, told apart by Changed and Splashed.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Dishes;

/// <summary>
/// Gives a sweet to a group of the colour that it shows, and shows another after each move. Emptied, it gives its last
/// colour to as many pieces as it had sweets.
/// </summary>
internal sealed class CandyDish : BigObject
{
    public const int Changed = 0;
    public const int Splashed = 1;

    private const double TrailTime = 1;

    private static readonly Traits Served = new(Fall.IsPassed, Hits.OwnColour | Hits.Direct);

    private static readonly ElementLook Small = new("kitchen/candydish")
    {
        HitSounds = ["candyDishCollect"],
        LeaveEffect = "candy_plate_break",
        LeaveSound = "pieDishBreak",
    };

    private static readonly ElementLook Large = Small with { Pictures = ["kitchen/candydish-large"] };

    private readonly PieceColour[] _colours;
    private readonly bool _isInSequence;

    public CandyDish(Origin origin, CandyDishPlan plan)
        : base(origin)
    {
        // An empty list in the plan falls back to the level's own colours.
        _colours = plan.CandyColorsCandyDish is [_, ..] named ? named : [.. Level.Colours.ColorComb];
        _isInSequence = plan.ChangeInSequenceCandyDish;
        // The dish's index picks its first colour. Where that is None, the level's random source
        // draws one from the list.
        Colour = plan.FirstColours.ElementAtOrDefault(origin.Index!.Value) is not PieceColour.None and var first
            ? first : Level.Host.Rules.Pick(_colours);
        Level.Crew<DishCrew>().CandyDishes.Add(this);
    }

    public override Traits Traits => Served;

    public override ElementLook Look => Form.Variant == 1 ? Small : Large;

    public override bool LeavesWithOthers => true;

    public override void TakeHit(in Hit hit)
    {
        Level.Score.AddScore(hit.IsDirect ? 1000 : 500);
        if (LoseLayer(this))
            Count();
        else
            Collect();
    }

    // the chance does not come back soon
    public override double Worth(in Hit hit) => base.Worth(hit) * 1.5;

    /// <summary>Takes its next colour; with only one it keeps that.</summary>
    public void ChangeColour()
    {
        // Counts entries, not distinct colours: with red, red, blue and the dish red, one other is
        // left. At 0 the dish keeps its colour, and there is no Act to animate.
        var others = _colours.Length - _colours.AsSpan().Count(Colour);
        if (others == 0)
            return;
        // A first colour may be missing from the list. IndexOf then gives -1, and the sequence
        // starts at entry 0.
        Colour = _isInSequence ? _colours[(Array.IndexOf(_colours, Colour) + 1) % _colours.Length]
            : Other(Level.Host.Rules.Next(others));
        Act(Changed);
    }

    public override IEnumerator<Wait> Leave()
    {
        yield return Wait.Seconds(0.1);
        Level.Score.AddScore(2500);
        Act(Splashed);
        // Form.Layers is the number of sweets it began with, 4 or 5, and not what is left of them.
        foreach (var target in Level.Targets.Draw(Targets.IsPlain, Form.Layers))
        {
            Level.Throws.Send(this, new Throw(target, TrailTime, cell => Level.Changes.ChangeCandyColor(cell, Colour))
            {
                Picture = CandyDishFigure.Sweet,
                Curve = View.Curves.SlerpCandyDish,
                LandEffect = "popsicle_splash_?",
                LandSound = "candyDishSplash",
                Suits = Targets.IsPlain,
            });
        }

        // The two waits add up to 1.6 seconds, so the step outlasts the throws with their
        // TrailTime of 1.
        yield return Wait.Seconds(0.75);
        Remove();
        yield return Wait.Seconds(0.85);
    }

    public override Figure MakeFigure() => new CandyDishFigure(this);

    /// <summary>
    /// Finds an entry of another colour after passing over so many of them. With red, green, blue,
    /// the dish green and 1 to skip, red uses up the skip, green is passed for free and blue is
    /// returned. The skip must be less than the number of others, or the index runs off the end.
    /// </summary>
    private PieceColour Other(int skipped)
    {
        var at = 0;
        while (_colours[at] == Colour || skipped-- > 0)
            at++;
        return _colours[at];
    }
}
