using System.Xml;
using System.Xml.Linq;

namespace Marrowbloom.ContentBuilder.Texts;

/// <summary>The texts of one language as written, in their order. The file's name is the language's code.</summary>
internal sealed class TextFile(string file)
{
    public string File => file;

    public string Code => Path.GetFileNameWithoutExtension(file);

    public OrderedDictionary<string, (string Text, int Line)> Texts { get; } = [];

    public static TextFile Read(string file, ContentReport report)
    {
        var texts = new TextFile(file);
        try
        {
            foreach (var element in XDocument.Load(file, LoadOptions.SetLineInfo).Root!.Elements())
            {
                var line = ((IXmlLineInfo)element).LineNumber;
                if (texts.Fault(element) is { } fault) report.Error(file, line, fault);
                else texts.Texts.Add(element.Attribute("name")!.Value, (element.Value, line));
            }
        }
        catch (XmlException fault)
        {
            report.Error(file, fault.LineNumber, fault.Message);
        }
        return texts;
    }

    private string? Fault(XElement element)
    {
        if (element.Name != "string" || element.HasElements || element.Attribute("name") is not { Value: not "" } name)
            return "a text is written <string name=\"id\">text</string>";
        if (Texts.ContainsKey(name.Value)) return $"'{name.Value}' stands above already";
        if (string.IsNullOrWhiteSpace(element.Value)) return $"'{name.Value}' is empty";
        return element.Value.Any(char.IsControl) ? $"'{name.Value}' must stand on one line, without tabs" : null;
    }
}
