namespace Marrowbloom.Game.App.Configuration;

/// <summary>The keys of one plug-in: name and value of each.</summary>
public sealed record PredefinedFields(string MainField, IReadOnlyList<KeyValuePair<string, string>> KeyFields);
