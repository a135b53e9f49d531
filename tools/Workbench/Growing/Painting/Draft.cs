using System.Globalization;
using System.Text.RegularExpressions;
using Marrowbloom.Board.Sketches.Books;
using Marrowbloom.Workbench.Growing.Planning;
using Marrowbloom.Workbench.Judging;

namespace Marrowbloom.Workbench.Growing.Painting;

/// <summary>A painted board with its goals. A count written "~12" is a guess that play may still change.</summary>
/// <param name="Idea">The sentence at the head of the sketch.</param>
/// <param name="Colours">Those in play.</param>
/// <param name="Goals">As a sketch says them.</param>
/// <param name="Board">Further settings, legend and picture.</param>
internal sealed partial record Draft(string Idea, string[] Colours, string[] Goals, string Board)
{
    // in a full display of goals a third digit runs into the count beside it
    private const int LargestAmongMost = 95;

    /// <summary>What the guessed counts are multiplied by.</summary>
    public double Scale { get; init; } = 1;

    /// <summary>A picture of a theme may ask for one thing more than other levels.</summary>
    public int GoalSlots { get; init; } = Brief.MostGoals;

    public bool HasDrops => Board.Contains("drops ");

    public bool HasGuess => Goals.Any(goal => goal.Contains('~'));

    /// <summary>The same with an order for one of its colours, about as large as so many moves clear.</summary>
    public Draft WithOrder(int colour, int moves)
    {
        var aMove = Colours.Length switch { 3 => 4.5, 4 => 2.3, _ => 1.4 };
        return this with { Goals = [.. Goals, $"~{(int)(aMove * moves)} {Colours[colour]}"] };
    }

    /// <summary>The same with a power that drops in now and then.</summary>
    public Draft WithHelp(string power) => this with { Board = $"drops    20 {power} every 4\n{Board}" };

    public DrawnLevel Sketch(int number)
    {
        var goals = Guess().Replace(string.Join(", ", Goals), guess =>
        {
            var guessed = int.Parse(guess.Groups[1].Value, CultureInfo.InvariantCulture);
            var most = Goals.Length >= Brief.MostGoals ? LargestAmongMost : Verdict.LargestOrder;
            return $"{Math.Min(DrawnLevel.PartOf(guessed, Scale), most)}";
        });
        var head = Idea.Length + 2 > Canvas.LongestLine ? Idea.Replace(". ", ".\n# ") : Idea;
        return new(number, $"# {head}\nmoves    30\ncolours  {string.Join(' ', Colours)}\ngoals    {goals}\n"
            + Board);
    }

    [GeneratedRegex(@"~(\d+)")]
    private static partial Regex Guess();
}
