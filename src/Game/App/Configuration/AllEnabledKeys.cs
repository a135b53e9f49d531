namespace Marrowbloom.Game.App.Configuration;

/// <summary>The plug-in keys of one build.</summary>
public sealed record AllEnabledKeys(
    string CurrentPlatform,
    KeyType KeyType,
    IReadOnlyList<PredefinedFields> EnabledKeysDetails);
