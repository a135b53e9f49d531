using System.Globalization;
using System.Xml.Linq;

namespace Marrowbloom.ContentBuilder.Levels;

/// <summary>
/// The forms of one level for players who need it easier or harder. They keep the board, the goals and all that a tutorial
/// shows; only the moves change, and the gentlest one drops in two powers.
/// </summary>
internal static class LevelVariants
{
    private const int LastOfFirstLevels = 20;

    // a rocket after the third move, a bomb after the sixth: no taught move is over before
    private static readonly XElement GiftPowers = new("FromTop",
        new XElement("No", "5,7"), new XElement("Counts", "1,1"), new XElement("Interval", "3,6"));

    public static IEnumerable<(string Suffix, XElement Level)> Of(int number, XElement level)
    {
        yield return ("", level);
        if (number == 1) yield break;
        if (number <= LastOfFirstLevels)
        {
            yield return ("_MP", WithMoves(level, 0.9));
            yield return ("_SP", WithMoves(level, 1.25));
        }
        var gentlest = WithMoves(level, 1.4);
        gentlest.Add(GiftPowers);
        yield return ("_SPL", gentlest);
    }

    private static XElement WithMoves(XElement level, double share)
    {
        var variant = new XElement(level);
        if (variant.Element("NoOfMoves") is { } moves)
            moves.Value = Math.Round(int.Parse(moves.Value, CultureInfo.InvariantCulture) * share)
                .ToString(CultureInfo.InvariantCulture);
        return variant;
    }
}
