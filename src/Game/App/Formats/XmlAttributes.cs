using System.Xml.Linq;

namespace Marrowbloom.Game.App.Formats;

/// <summary>Reads the attributes of documents. One that is missing or no number is empty, or 0.</summary>
internal static class XmlAttributes
{
    public static string Text(this XElement element, string name) => (string?)element.Attribute(name) ?? "";

    public static int Whole(this XElement element, string name, int otherwise = 0) =>
        StoredText.WholeOr(element.Text(name), otherwise);
}
