namespace Marrowbloom.Board.Sketches.Books;

/// <summary>
/// An easier or harder form of a level: the same board with other moves, and star scores for those.
/// </summary>
/// <param name="Name">A suffix of the document's name, or <see cref="Upper"/>.</param>
/// <param name="Moves">Its limit of moves.</param>
/// <param name="Stars">The scores for one, two and three stars.</param>
public sealed record LevelForm(string Name, int Moves, IReadOnlyList<int> Stars)
{
    /// <summary>For a player who is stuck: two powers drop in besides.</summary>
    public const string Gentlest = "_SPL";

    /// <summary>The second run of an event's level, in a folder of this name.</summary>
    public const string Upper = "upper";

    /// <summary>Where two powers are not enough help, one drops in after every so many moves; else 0.</summary>
    public int PowersEvery { get; init; }

    /// <summary>How many of a hundred things that the plain level asks for this form asks for.</summary>
    public int ShareOfGoals { get; init; } = 100;

    private const int LastOfFirstLevels = 20;

    /// <summary>The forms that a level of the map has, each with its share of the plain moves.</summary>
    public static (string Name, double Share)[] OfMap(int number) => number switch
    {
        1 => [],
        <= LastOfFirstLevels => [("_MP", 0.9), ("_SP", 1.25), (Gentlest, 1.4)],
        _ => [(Gentlest, 1.4)],
    };

    /// <summary>Where the form lies in its level's folder.</summary>
    public string PathOf(int number) => Name == Upper ? $"{Upper}/Level-{number}" : $"Level-{number}{Name}";
}
