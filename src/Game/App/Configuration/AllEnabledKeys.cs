using System.Xml.Linq;
using Marrowbloom.Engine.Assets;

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
        var isTest = Text(root, "keyType").Equals(nameof(KeyType.Test), StringComparison.OrdinalIgnoreCase);
        var plugIns = root.Elements("PlugIn").Select(plugIn => new PredefinedFields(
            Text(plugIn, "name"),
            [.. plugIn.Elements("Key").Select(key => KeyValuePair.Create(Text(key, "name"), Text(key, "value")))]));
        return new(Text(root, "platform"), isTest ? KeyType.Test : KeyType.Live, [.. plugIns]);
    }

    private static string Text(XElement element, string name) => (string?)element.Attribute(name) ?? "";
}
