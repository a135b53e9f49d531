using System.Text.RegularExpressions;

namespace Marrowbloom.ContentBuilder.Notices;

/// <summary>
/// Many packages only name their licence. Its whole text is taken, word by word, from the notices of any package at hand
/// that brings it.
/// </summary>
internal static partial class StandardTexts
{
    private static readonly (string Licence, Regex Text)[] Known =
        [("MIT", Mit()), ("Apache-2.0", Apache()), ("MS-PL", MicrosoftPublic())];

    /// <summary>The licences whose text would satisfy a package, of which the first is taken that can be found.</summary>
    /// <param name="licence">What the package names, as in "Unlicense OR MIT".</param>
    /// <param name="notices">Where to look.</param>
    public static (string Licence, string Text)? Find(string licence, IEnumerable<string> notices)
    {
        var names = licence.Split(" OR ");
        return Known.Where(known => names.Contains(known.Licence))
            .SelectMany(known => notices.Select(notice => (known.Licence, known.Text.Match(notice).Value)))
            .FirstOrDefault(found => found.Value.Length > 0) is { Licence: not null } found ? found : null;
    }

    [GeneratedRegex(@"Permission is hereby granted, free of charge, to any.*?DEALINGS\s+IN\s+THE\s+SOFTWARE\.",
        RegexOptions.Singleline)]
    private static partial Regex Mit();

    [GeneratedRegex(@"[ \t]*Apache License\s+Version 2\.0, January 2004.*?END OF TERMS AND CONDITIONS",
        RegexOptions.Singleline)]
    private static partial Regex Apache();

    [GeneratedRegex(@"Microsoft Public License \(Ms-PL\).*?non-infringement\.",
        RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex MicrosoftPublic();
}
