/*
 * Holds the colours of the slices on a board and gives up one for each hit. Takes and TakeHit both
 * find the slice through SliceFor, and Layers starts at the number of slices and goes down with
 * them. The figure keeps its own copy of the colours and learns which slice went by comparing the
 * two, so a slice must be blanked before the figure hears of the hit.
 */
using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.JamSlices;

/// <summary>A board of slices. A group takes one of its own colour, a blast the first that is left.</summary>
internal sealed class JamSlice : BigObject
{
    private static readonly Traits Served = new(Fall.Stops, Hits.AnyGroup | Hits.Direct);

    private static readonly ElementLook BreadBoard = new("kitchen/jamslice")
    {
        HitSounds = ["breadBreak"],
        LeaveEffect = "bread_board_break",
        LeaveSound = "pieDishBreak",
    };

    // none where a slice is taken
    private readonly PieceColour[] _slices;

    public JamSlice(Origin origin, PieceColour[] slices)
        : base(origin)
    {
        // This makes a new array, so that blanking slices here leaves the level's plan as it was
        // read.
        _slices = [.. slices.Select(OrDrawn)];
        Layers = slices.Length;
    }

    public override Traits Traits => Served;

    public override ElementLook Look => BreadBoard;

    public override bool LeavesWithOthers => true;

    /// <summary>
    /// Refuses a group whose colour is on no slice that is left. TakeHit depends on this, as it
    /// uses the result of SliceFor as an index without testing for -1.
    /// </summary>
    public override bool Takes(in Hit hit) => base.Takes(hit) && SliceFor(hit) >= 0;

    public override void TakeHit(in Hit hit)
    {
        // The slice is blanked and not removed, because its index also gives its corner in the
        // figure.
        _slices[SliceFor(hit)] = PieceColour.None;
        Level.Score.AddScore(hit.IsDirect ? 600 : 500);
        Count();
        LoseLayer(this);
    }

    public override IEnumerator<Wait> Leave() => Vanish(0, points: 800);

    /// <summary>
    /// The colours are added in order with the blanks, so boards with equally many slices left but
    /// different ones taken can be told apart.
    /// </summary>
    public override void Hash(ref StateHash hash)
    {
        foreach (var colour in _slices)
            hash.Add((int)colour);
    }

    public override Figure MakeFigure() => new JamSliceFigure(this);

    /// <summary>
    /// With red, none and blue left, a blue group finds 2, a direct hit finds 0 and a green group
    /// gets -1. Of two slices in the same colour the first goes.
    /// </summary>
    private int SliceFor(in Hit hit)
    {
        for (var i = 0; i < _slices.Length; i++)
        {
            if (_slices[i] != PieceColour.None && (hit.IsDirect || _slices[i] == hit.Colour))
                return i;
        }

        return -1;
    }

    // the slice that was just taken lifts off and fades
    private sealed class JamSliceFigure(JamSlice board) : BigFigure(board)
    {
        private const string Toast = "kitchen/jamslice-toast-?";
        private const float Size = 0.84f;
        private const float LiftTime = 0.35f;

        /// <summary>
        /// One place for each slice, by index, so a board can't show more than five; JamSliceKind
        /// refuses larger counts.
        /// </summary>
        private static readonly Vector2[] Corners = [new(6, 3), new(143, 133), new(143, 3), new(6, 133), new(74, 68)];

        private readonly PieceColour[] _seen = [.. board._slices];
        private (Vector2 Place, PieceColour Colour) _taken;

        public override void OnHit(in Hit hit)
        {
            base.OnHit(hit);
            for (var i = 0; i < _seen.Length; i++)
            {
                // A difference marks the slice that was just taken. The assignment below reads the
                // old colour before it blanks the copy, so _taken still knows what to draw.
                if (_seen[i] == board._slices[i])
                    continue;
                (_taken, _seen[i]) = ((Spot(Corners[i], Size), _seen[i]), PieceColour.None);
                Stage.Play("color_jam_?", Place + _taken.Place, (int)_taken.Colour);
            }
        }

        public override void Draw(Brush brush)
        {
            brush.Part(Picture);
            for (var i = 0; i < _seen.Length; i++)
            {
                if (_seen[i] != PieceColour.None)
                    Portion(brush, Stage.Picture(Toast, (int)_seen[i]), Spot(Corners[i], Size), Size);
            }

            // The share goes from 0 to 1 in 0.35 seconds. Halfway, the slice is 0.2 higher and a
            // quarter larger, with an alpha of 0.75.
            if (SinceHit / LiftTime is < 1 and var share)
            {
                Portion(brush, Stage.Picture(Toast, (int)_taken.Colour), _taken.Place + new Vector2(0, 0.4f * share),
                    Size * (1 + 0.5f * share), alpha: 1 - share * share);
            }
        }
    }
}
