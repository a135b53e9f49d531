using Marrowbloom.Board.Documents;
using Marrowbloom.Workbench.Growing.Design;

namespace Marrowbloom.Workbench.Growing.Painting;

/// <summary>One of the cast on the board that is being painted, and what the sketch will say of it.</summary>
/// <param name="actor">Who it is.</param>
/// <param name="number">How many came before it. Each begins with another colour.</param>
/// <param name="strength">Which of its words it has, from the weakest on.</param>
/// <param name="isVaried">Its colours change from place to place.</param>
/// <param name="colours">Those in play.</param>
internal sealed class Part(Actor actor, int number, int strength, bool isVaried, string[] colours)
{
    public Actor Actor => actor;

    public bool IsVaried => isVaried;

    public List<CellPlace> Cells { get; } = [];

    /// <summary>How many of it there are; one may stand on several cells.</summary>
    public int Count { get; set; }

    public string? Goal { get; set; } = actor.Goal;

    public List<string> Lines { get; } = [.. actor.Lines];

    /// <summary>How much of the board it seems to fill: powers and a patch of colour are gone after a tap.</summary>
    public int Seen => actor.Name switch { Actor.Powers => 0, Actor.Colours => Cells.Count / 5, _ => Cells.Count };

    /// <summary>Its word in a legend.</summary>
    public string Word(bool isStronger) =>
        actor.Words[Math.Min(strength + (isStronger ? 1 : 0), actor.Words.Length - 1)];

    /// <summary>A text of the designs with what stands in braces filled in, as <c>cast.txt</c> explains it.</summary>
    /// <param name="text">What to fill in.</param>
    /// <param name="turn">How many colours further it begins.</param>
    /// <param name="isLeft">Whether it stands in the left half.</param>
    public string Fill(string text, int turn = 0, bool isLeft = true)
    {
        text = text.Replace("{drop}", actor.Drop);
        for (var i = 0; i < 5; i++)
            text = text.Replace($"{{{i + 1}}}", colours[(number + turn + i) % colours.Length]);
        var columns = Cells.Select(cell => cell.Column).Distinct().Order().ToList();
        return text.Replace("{all}", string.Join(',', colours)).Replace("{inward}", isLeft ? "right" : "left")
            .Replace("{n}", $"{Count}").Replace("{2n}", $"{2 * Count}").Replace("{4n}", $"{4 * Count}")
            .Replace("{goal}", actor.GoalWord).Replace("{columns}", string.Join(',', columns))
            .Replace("{columns/}", string.Join('/', columns));
    }
}
