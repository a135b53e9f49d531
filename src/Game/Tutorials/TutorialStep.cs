using System.Globalization;
using System.Numerics;
using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.Turn;

namespace Marrowbloom.Game.Tutorials;

/// <summary>
/// One step of a tutorial: what is lit, where the hand points and what Marlo says. The player's move ends it. Cells are
/// written "row,column" from the top left, from 0; either number may be a run, as in "3-6,3 6,4".
/// </summary>
/// <param name="Text">What Marlo says; without words he stays away.</param>
internal sealed record TutorialStep(string Text)
{
    /// <summary>The cells that can be tapped. All others lie in the dark.</summary>
    public string Lit { get; init; } = "";

    /// <summary>Cells that are lit, too, but can't be tapped.</summary>
    public string Seen { get; init; } = "";

    /// <summary>So are all cells that show this, wherever they are. See <see cref="CellWords"/>.</summary>
    public string SeenWhere { get; init; } = "";

    /// <summary>The cell that the hand points at; none: the first that is lit.</summary>
    public string Hand { get; init; } = "";

    /// <summary>Only such a power can be tapped, which the last move left, wherever it fell.</summary>
    public IReadOnlyList<PowerKind> Made { get; init; } = [];

    /// <summary>The step is about this button of the power panel, and ends when it is pressed.</summary>
    public PanelPower? Button { get; init; }

    /// <summary>A <see cref="HelpDiloguePopup"/> of this name says it. The step ends when it is closed.</summary>
    public string Window { get; init; } = "";

    /// <summary>The step only lights what is seen, and ends with a touch anywhere.</summary>
    public bool Reveals { get; init; }

    /// <summary>Arms a power for the player before the step is shown.</summary>
    public Action<InGamePowers>? Arms { get; init; }

    /// <summary>Ends the step when it comes true, though no move has begun.</summary>
    public Predicate<GamePlay>? EndsWhen { get; init; }

    /// <summary>What Marlo shows with his words.</summary>
    public string Picture { get; init; } = "";

    /// <summary>The step makes sense only if one of its cells shows this, named as in a level's sketch.</summary>
    public string Shows { get; init; } = "";

    /// <summary>Where Marlo's words stand on an upright screen, counted from the middle of its foot. At first that is
    /// where the power panel is at other times: there they cover nothing.</summary>
    public Vector2 Upright { get; init; } = new(100, 118);

    /// <summary>The same on a wide screen, counted from the middle of its right side.</summary>
    public Vector2 Wide { get; init; } = new(-158, 150);

    /// <summary>Before this step the player makes one move unled, anywhere on the board.</summary>
    public bool AfterFreeMove { get; init; }

    /// <summary>The player moves unled until a cell shows this. The level may end first.</summary>
    public string Awaits { get; init; } = "";

    /// <summary>Seconds from the end of the last step until this one may begin.</summary>
    public double After { get; init; }

    /// <summary>Seconds from the beginning of the step until the hand shows.</summary>
    public double HandAfter { get; init; } = 0.45;

    /// <summary>Seconds from the beginning of the step until the player may tap.</summary>
    public double InputAfter { get; init; } = 0.5;

    /// <summary>Reads a list of cells.</summary>
    public static IEnumerable<CellPlace> Read(string cells) =>
        from cell in cells.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        let runs = cell.Split(',')
        from row in Run(runs[0])
        from column in Run(runs[1])
        select new CellPlace(row, column);

    private static IEnumerable<int> Run(string text)
    {
        var ends = Array.ConvertAll(text.Split('-'), number => int.Parse(number, CultureInfo.InvariantCulture));
        return Enumerable.Range(ends[0], ends[^1] - ends[0] + 1);
    }
}
