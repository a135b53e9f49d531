using System.Globalization;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Game.App.Configuration;

/// <summary>
/// The build's configuration, looked up by name with the caller's default. It is filled once by the loading stage and
/// only read afterwards; a build without configuration runs on the defaults.
/// </summary>
public sealed class KeyManager : Singleton<KeyManager>
{
    private readonly IReadOnlyList<VerificationDetails> _fields;
    private AllEnabledKeys? _plugInKeys;

    public KeyManager(IReadOnlyList<VerificationDetails>? fields = null, AllEnabledKeys? plugInKeys = null)
    {
        _plugInKeys = plugInKeys;
        _fields = fields ?? [];
    }

    /// <summary>Reads the fields that were packaged with this build.</summary>
    public static KeyManager Read(AssetStore assets) => new(PackagedFields(assets));

    /// <summary>The packaged fields. Of two with one name the first counts: put others before them to win.</summary>
    public static IReadOnlyList<VerificationDetails> PackagedFields(AssetStore assets) => assets
        .Text("config/VerificationData")?
        .Split('\n', StringSplitOptions.RemoveEmptyEntries)
        .Skip(1)
        .Select(line => line.TrimEnd('\r').Split('\t'))
        .Select(cells => new VerificationDetails(cells[0], cells[1]))
        .ToArray() ?? [];

    public bool IsTestModeKeys => PlugInKeys.KeyType == KeyType.Test;

    private AllEnabledKeys PlugInKeys => _plugInKeys ??= AllEnabledKeys.Read(Host.Assets);

    /// <summary>A value that is neither word reads as false.</summary>
    public bool GetFieldValue(string fieldName, bool defaultValue) =>
        Find(fieldName) is { } value ? bool.TryParse(value, out var parsed) && parsed : defaultValue;

    /// <summary>A value that is no plain whole number reads as 0.</summary>
    public int GetFieldValue(string fieldName, int defaultValue) =>
        Find(fieldName) is { } value
            ? int.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out var parsed) ? parsed : 0
            : defaultValue;

    /// <summary>A value that is no number reads as 0.</summary>
    public float GetFieldValue(string fieldName, float defaultValue) =>
        Find(fieldName) is { } value
            ? float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var parsed) ? parsed : 0
            : defaultValue;

    /// <summary>An empty value reads as the default.</summary>
    public string GetFieldValue(string fieldName, string defaultValue) =>
        Find(fieldName) is { Length: > 0 } value ? value : defaultValue;

    public string GetPlugInKey(string plugInName, string keyName, string defaultValue)
    {
        var plugIn = PlugInKeys.EnabledKeysDetails.FirstOrDefault(keys => keys.MainField == plugInName);
        foreach (var (name, value) in plugIn?.KeyFields ?? [])
        {
            if (name == keyName)
                return value;
        }

        return defaultValue;
    }

    private string? Find(string fieldName) => _fields.FirstOrDefault(field => field.FieldName == fieldName)?.FieldValue;
}
