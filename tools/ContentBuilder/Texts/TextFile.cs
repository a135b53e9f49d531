using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Marrowbloom.ContentBuilder.Texts;

/// <summary>The texts of one language as written, in their order. The file's name is the language's code.</summary>
internal sealed class TextFile(string file)
{
    public string File => file;

    public string Code => Path.GetFileNameWithoutExtension(file);

    public OrderedDictionary<string, WrittenText> Texts { get; } = [];

    public static TextFile Read(string file, ContentReport report)
    {
        var texts = new TextFile(file);
        try
        {
            foreach (var element in XDocument.Load(file, LoadOptions.SetLineInfo).Root!.Elements())
            {
                var line = ((IXmlLineInfo)element).LineNumber;
                var fault = element.Name == "string" && !element.HasElements
                    && element.Attribute("name") is { Value: not "" } name
                        ? texts.Add(name.Value, new(element.Value, file, line, element.Attribute("ScaleFactor")?.Value))
                        : "a text is written <string name=\"id\">text</string>";
                if (fault != null)
                    report.Error(file, line, fault);
            }
        }
        catch (XmlException fault)
        {
            report.Error(file, fault.LineNumber, fault.Message);
        }

        return texts;
    }

    /// <summary>Takes a text, or tells what is wrong with it.</summary>
    public string? Add(string id, WrittenText written)
    {
        if (string.IsNullOrWhiteSpace(written.Text))
            return $"'{id}' is empty";
        if (written.Text.Any(char.IsControl))
            return $"'{id}' must stand on one line, without tabs";
        if (written.Text.Contains('\uFFFD'))
            return $"'{id}' is not written in UTF-8";
        if (written.ScaleFactor is { } scale
            && !(float.TryParse(scale, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var factor)
                && factor > 0))
            return $"the ScaleFactor of '{id}' is no number above 0";
        return Texts.TryAdd(id, written) ? null : $"'{id}' stands above already";
    }
}
