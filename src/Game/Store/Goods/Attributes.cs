using System.Xml.Linq;
using Marrowbloom.Game.Profile.Files;

namespace Marrowbloom.Game.Store.Goods;

/// <summary>Reads the attributes of the store's documents. One that is missing or no number is empty, or 0.</summary>
internal static class Attributes
{
    public static string Text(this XElement element, string name) => (string?)element.Attribute(name) ?? "";

    public static int Whole(this XElement element, string name) => StoredText.Whole(element.Text(name));
}
