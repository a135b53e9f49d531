namespace Marrowbloom.ContentBuilder.Notices;

/// <summary>
/// Writes for the folder for players what the licences of the libraries in it ask for: who made them, and their own
/// words. What a package should bring and doesn't is taken from the folder LeftOut.
/// </summary>
internal static class NoticesFile
{
    private static readonly string Line = new('-', 80);

    /// <param name="files">What the folder is made from. Files of no package are the game's own.</param>
    /// <param name="packages">All packages of this machine, which may bring a text that another only names.</param>
    /// <param name="target">The file to write.</param>
    /// <returns>What somebody has to look into: packages that don't say enough.</returns>
    public static IReadOnlyList<string> Write(IEnumerable<string> files, string packages, string target)
    {
        var parts = files.Select(Package.Of).OfType<Package>().DistinctBy(part => part.Name)
            .OrderBy(part => part.Name, StringComparer.OrdinalIgnoreCase).ToList();
        var notices = parts.SelectMany(part => part.Texts).Concat(TextsIn(packages)).ToList();
        var named = new SortedDictionary<string, string>(StringComparer.Ordinal);
        var faults = new List<string>();
        List<string> lines = ["Marrowbloom stands on the work of others. Here is who they are, and their licences."];
        foreach (var part in parts)
        {
            lines.AddRange(["", Line, $"{part.Name}, by {part.Authors}", part.Address]);
            if (part.Texts.Count > 0)
                lines.AddRange(part.Texts.SelectMany(text => new[] { "", text }));
            else
                lines.AddRange(NameLicence(part, notices, named, faults));
        }

        foreach (var (licence, text) in named)
            lines.AddRange(["", Line, licence, "", text]);
        File.WriteAllText(target, string.Join('\n', lines) + "\n");
        return faults;
    }

    private static IEnumerable<string> NameLicence(
        Package part, IReadOnlyList<string> notices, SortedDictionary<string, string> named, List<string> faults)
    {
        if (part.Copyright.Length > 0)
            yield return part.Copyright;
        if (part.Licence.Length == 0)
        {
            faults.Add($"{part.Name} names no licence: see {part.Address}");
            yield return "The package names no licence.";
        }
        else if (StandardTexts.Find(part.Licence, notices) is var (licence, text))
        {
            named[licence] = text;
            yield return $"Licence: {licence}, whose text stands below.";
        }
        else
        {
            faults.Add($"{part.Name} names the licence {part.Licence}, whose text no package at hand brings");
            yield return $"Licence: {part.Licence}, https://licenses.nuget.org/{part.Licence}";
        }
    }

    private static IEnumerable<string> TextsIn(string packages) => Directory.EnumerateDirectories(packages)
        .Order(StringComparer.Ordinal).SelectMany(Directory.EnumerateDirectories).SelectMany(Package.FindTexts);
}
