using System.Text;
using System.Text.Json;
using System.Xml;
using System.Xml.Linq;

namespace Marrowbloom.ContentBuilder.Config;

/// <summary>
/// Packs the data files below <c>config</c> under their own paths, once it is sure that each can be read. The game
/// asks for them as <c>config/PATH</c>, without extension.
/// </summary>
internal sealed class ConfigStep : IContentStep
{
    public string Name => "config";

    public IReadOnlyList<string> Sources => ["config"];

    public void Build(string source, string target, ContentReport report)
    {
        var folder = Path.Combine(source, "config");
        if (!Directory.Exists(folder))
            return;
        foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
        {
            Check(file, report);
            var packed = Path.Combine(target, Path.GetRelativePath(source, file));
            Directory.CreateDirectory(Path.GetDirectoryName(packed)!);
            File.Copy(file, packed);
        }
    }

    internal static void Check(string file, ContentReport report)
    {
        try
        {
            var text = File.ReadAllText(file, new UTF8Encoding(false, throwOnInvalidBytes: true));
            switch (Path.GetExtension(file))
            {
                case ".xml": XDocument.Parse(text); break;
                case ".json": JsonDocument.Parse(text).Dispose(); break;
                case ".tsv": CheckTable(file, text, report); break;
                case ".txt": break;
                default: report.Error(file, 0, "data files are .xml, .json, .tsv or .txt"); break;
            }
        }
        catch (DecoderFallbackException)
        {
            report.Error(file, 0, "it is not written in UTF-8");
        }
        catch (XmlException fault)
        {
            report.Error(file, fault.LineNumber, fault.Message);
        }
        catch (JsonException fault)
        {
            report.Error(file, (int)(fault.LineNumber ?? -1) + 1, fault.Message);
        }
    }

    private static void CheckTable(string file, string text, ContentReport report)
    {
        var lines = text.TrimEnd('\n', '\r').Split('\n');
        var columns = lines[0].Split('\t').Length;
        for (var i = 1; i < lines.Length; i++)
        {
            if (lines[i].Split('\t').Length is var own && own != columns)
                report.Error(file, i + 1, $"the first line has {columns} columns, this one {own}");
        }
    }
}
