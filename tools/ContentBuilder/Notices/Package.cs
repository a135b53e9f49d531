using System.Diagnostics;
using System.Xml.Linq;

namespace Marrowbloom.ContentBuilder.Notices;

/// <summary>A package of which something is in the published folder, with what it says about its licence.</summary>
internal sealed class Package
{
    private static readonly string[] NoticeFiles =
        ["LICENSE*", "COPYING*", "NOTICE*", "THIRD-PARTY-NOTICES*", "ThirdPartyNotices*"];

    private static readonly EnumerationOptions AnyCase = new() { MatchCasing = MatchCasing.CaseInsensitive };

    private Package(string folder, XElement facts, string file)
    {
        string? Fact(string name) => facts.Elements().FirstOrDefault(fact => fact.Name.LocalName == name)?.Value.Trim();

        var id = Fact("id");
        Name = $"{id} {Fact("version")}";
        Authors = Fact("authors") ?? "";
        Address = Fact("projectUrl") ?? facts.Elements()
            .FirstOrDefault(fact => fact.Name.LocalName == "repository")?.Attribute("url")?.Value ?? "";
        Copyright = Fact("copyright") ?? FileVersionInfo.GetVersionInfo(file).LegalCopyright?.Trim() ?? "";
        var licence = facts.Elements().FirstOrDefault(fact => fact.Name.LocalName == "license");
        Licence = licence?.Attribute("type")?.Value == "expression" ? licence.Value.Trim() : "";
        Texts = [.. FindTexts(folder), .. LeftOut(id)];
    }

    public string Name { get; }

    public string Authors { get; }

    public string Address { get; }

    public string Copyright { get; }

    /// <summary>The short names of its licences, as in "Apache-2.0" or "Unlicense OR MIT"; empty without any.</summary>
    public string Licence { get; }

    /// <summary>The licence and the notices that it brings or ought to bring, word by word.</summary>
    public IReadOnlyList<string> Texts { get; }

    /// <summary>The package that a file lies in; null for a file of the game's own.</summary>
    public static Package? Of(string file)
    {
        for (var folder = Path.GetDirectoryName(file); folder is not null; folder = Path.GetDirectoryName(folder))
        {
            if (Directory.EnumerateFiles(folder, "*.nuspec").FirstOrDefault() is { } facts)
                return new Package(folder, XDocument.Load(facts).Root!.Elements().First(), file);
        }

        return null;
    }

    /// <summary>What lies in a package's folder beside its libraries.</summary>
    public static IReadOnlyList<string> FindTexts(string folder) =>
    [
        .. NoticeFiles.SelectMany(name => Directory.EnumerateFiles(folder, name, AnyCase))
            .Distinct().Select(file => File.ReadAllText(file).ReplaceLineEndings("\n").Trim('\n', '\uFEFF')),
    ];

    // what its licence asks for and the package lacks
    private static IEnumerable<string> LeftOut(string? id)
    {
        using var text = typeof(Package).Assembly.GetManifestResourceStream($"{id}.txt");
        if (text is not null)
            yield return new StreamReader(text).ReadToEnd().ReplaceLineEndings("\n").Trim('\n');
    }
}
