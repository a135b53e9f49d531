using System.Xml.Linq;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Game.App.Formats;

namespace Marrowbloom.Game.App.Configuration;

/// <summary>The plug-in keys of one build.</summary>
public sealed record AllEnabledKeys(
    string CurrentPlatform,
    KeyType KeyType,
    IReadOnlyList<PredefinedFields> EnabledKeysDetails)
{
    /// <summary>Reads the packaged keys; a build without their file has none.</summary>
    public static AllEnabledKeys Read(AssetStore assets)
    {
        var root = XElement.Parse(assets.Text("config/AllKeys") ?? "<AllKeys />");
        var isTest = root.Text("keyType").Equals(nameof(KeyType.Test), StringComparison.OrdinalIgnoreCase);
        var plugIns = root.Elements("PlugIn").Select(plugIn => new PredefinedFields(
            plugIn.Text("name"),
            [.. plugIn.Elements("Key").Select(key => KeyValuePair.Create(key.Text("name"), key.Text("value")))]));
        return new(root.Text("platform"), isTest ? KeyType.Test : KeyType.Live, [.. plugIns]);
    }
}
