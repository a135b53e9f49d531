namespace Marrowbloom.Game.Spare.Records;

/// <summary>
/// Describes a set of corrected levels, and the versions of the game that it is for. Nothing announces one yet.
/// </summary>
public sealed record LevelUpdateData(
    int LevelUpdateVersion,
    int Id,
    IReadOnlyList<string> XmlNames,
    int ForceUpdate,
    string GoogleGameVersion,
    string IosGameVersion,
    string AmazonGameVersion);
