using System.Text.RegularExpressions;

namespace Marrowbloom.Game.Screens.Forms;

/// <summary>What the game takes for an e-mail address.</summary>
public static class EmailAddress
{
    private const string Sign = @"[\w+'&-]";
    private const string Name = $@"({Sign}+(\.{Sign}+)+|[a-zA-Z]|{Sign}{{2,}})";
    private const string Number = "([01]?[0-9]{1,2}|25[0-5]|2[0-4][0-9])";
    private const string Domain = @"([a-zA-Z0-9][\w-]*\.)+[a-zA-Z][a-zA-Z0-9-]{1,23}";

    // each letter can be matched in one way only, so no address makes the search try many
    private static readonly Regex Pattern = new($@"^{Name}@({Number}(\.{Number}){{3}}|{Domain})\z");

    /// <summary>Blanks around the address don't count.</summary>
    public static bool IsEmail(string text) => Pattern.IsMatch(text.Trim());
}
