namespace Marrowbloom.Game.App.Outside.Web;

/// <summary>A request to one of the game's sites. The port escapes query and form, and each part of the path.</summary>
/// <param name="Site">Whose address it goes to.</param>
/// <param name="Verb">Its method.</param>
/// <param name="Path">Below the site's address, parts divided by "/"; "." and ".." are refused.</param>
public sealed record WebRequest(Site Site, Verb Verb, string Path)
{
    public IReadOnlyList<(string Name, string Value)> Query { get; init; } = [];

    public IReadOnlyList<(string Name, string Value)> Headers { get; init; } = [];

    public IReadOnlyList<(string Name, string Value)> Form { get; init; } = [];

    /// <summary>JSON, in place of a form.</summary>
    public string? Body { get; init; }

    /// <summary>A longer reply is an error.</summary>
    public int MaxBytes { get; init; } = 1 << 20;

    public bool IsCreators => Site >= Site.CreatorLevels;

    /// <summary>Without query, headers and body, which may hold secrets.</summary>
    public override string ToString() => $"{Verb} {Site} {Path}";
}
