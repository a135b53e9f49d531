/*
 * Walks through the elements of the level and gives each changer a colour other than its own,
 * drawn by lot or next in order as the plan says. Without a plan it draws by lot from the colours
 * in play.
 */
using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Elements.ColourChangers;

/// <summary>Gives every changer its next colour when a move is counted.</summary>
internal sealed class ColourChangerCrew : Crew
{
    private readonly List<PieceColour> _others = [];

    private ColourChangerPlan? Plan => Level.Document.Plan<ColourChangerPlan>();

    // those in play at the first change serve for the whole level
    private IReadOnlyList<PieceColour> Colours => field ??=
        Plan is { CandyColorsToChange: [_, ..] named } ? named : [.. Level.Colours.ColorComb];

    public void CheckForColorChanger()
    {
        var isInSequence = Plan is { ChangeInSequence: true };
        foreach (var element in Level.Elements.All)
        {
            // No colour from Next means no Change, so such a changer does not spin either.
            if (element is ColourChanger changer && Next(changer.Colour, isInSequence) is { } colour)
                changer.Change(colour);
        }
    }

    private PieceColour? Next(PieceColour current, bool isInSequence)
    {
        // One list serves all calls, so it has to be emptied for each changer.
        _others.Clear();
        for (var i = 0; i < Colours.Count; i++)
        {
            if (Colours[i] != current)
                _others.Add(Colours[i]);
        }

        if (_others.Count == 0)
            return null;
        if (!isInSequence)
            return Level.Host.Rules.Pick(_others);
        // The order is that of the enum's numbers, not of the level's list: with 1, 3 and 5, a
        // changer goes from 3 to 5, and from 5 round to 1.
        _others.Sort();
        foreach (var colour in _others)
        {
            if (colour > current)
                return colour;
        }

        return _others[0];
    }
}
