using System.Diagnostics.CodeAnalysis;
using System.Xml;
using System.Xml.Linq;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Cloud.Content.NewLevels;

/// <summary>Reads the file that describes a downloaded episode. Each value stands in an attribute "value".</summary>
internal static class EpisodeFile
{
    public static string NameOf(int episode) => $"Episode-{episode}.xml";

    /// <summary>A file must say that it is this episode, and that it has as many levels as any other.</summary>
    public static bool TryRead(
        string text,
        int episode,
        [NotNullWhen(true)] out RuntimeEpisodeDetails? details,
        [NotNullWhen(false)] out string? fault)
    {
        try
        {
            (details, fault) = (Read(text, episode), null);
            return true;
        }
        catch (XmlException error)
        {
            (details, fault) = (null, error.Message.TrimEnd('.'));
            return false;
        }
    }

    /// <summary>The numbers above 0 in a list with commas, each once.</summary>
    public static int[] Levels(string list) =>
        [.. list.Split(',').Select(StoredText.Whole).Where(level => level > 0).Distinct()];

    private static RuntimeEpisodeDetails Read(string text, int episode)
    {
        using var reader = XmlReader.Create(new StringReader(text), new() { DtdProcessing = DtdProcessing.Prohibit });
        var root = XDocument.Load(reader).Root;
        if (StoredText.Whole(Value(root, "TotalLevels")) != Episodes.Levels)
            throw new XmlException($"an episode has {Episodes.Levels} levels");
        if (StoredText.Whole(Value(root, "EpisodeNumber")) != episode)
            throw new XmlException($"it does not say that it is episode {episode}");
        var frequencies = root?.Element("Frequencies");
        return new(
            episode,
            Value(root, "EpisodeName"),
            Levels(Value(frequencies, "RateButton")),
            Levels(Value(frequencies, "RatePopup")),
            Levels(Value(frequencies, "FbLogin")),
            Levels(Value(root, "HardLevelDetails")));
    }

    private static string Value(XElement? parent, string name) =>
        parent?.Element(name)?.Attribute("value")?.Value ?? throw new XmlException($"\"{name}\" is missing");
}
