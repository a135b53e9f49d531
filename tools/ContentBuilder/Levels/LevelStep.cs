using System.Globalization;
using System.Xml.Linq;
using Marrowbloom.Board.Documents;

namespace Marrowbloom.ContentBuilder.Levels;

/// <summary>
/// Turns the sketches of <c>levels/</c>, one file a level named by its number, into level documents with their easier and
/// harder variants, and lists how hard each level is. A level that can't be won or that breaks off is a fault.
/// </summary>
internal sealed class LevelStep : IContentStep
{
    private const string Folder = "Xmls/Levels";

    public string Name => "levels";

    public IReadOnlyList<string> Sources => ["levels"];

    public void Build(string source, string target, ContentReport report)
    {
        var folder = Directory.CreateDirectory(Path.Combine(target, Folder)).FullName;
        var byDifficulty = new SortedDictionary<string, SortedSet<int>>(StringComparer.Ordinal);
        foreach (var file in Directory.GetFiles(Path.Combine(source, "levels"), "*.txt").Order(StringComparer.Ordinal))
        {
            if (!int.TryParse(Path.GetFileNameWithoutExtension(file), CultureInfo.InvariantCulture, out var number))
            {
                report.Error(file, 0, "a level's file is named by its number");
                continue;
            }
            try
            {
                var level = LevelSketch.ToXml(File.ReadAllText(file));
                foreach (var (suffix, variant) in LevelVariants.Of(number, level))
                {
                    foreach (var fault in LevelCheck.Faults(LevelReader.Read(variant.ToString())))
                        report.Error(file, 0, suffix.Length == 0 ? fault : $"{fault} (variant {suffix})");
                    variant.Save(Path.Combine(folder, $"Level-{number}{suffix}.xml"), SaveOptions.DisableFormatting);
                }
                var difficulty = level.Element("Difficulty")?.Value ?? "Medium";
                if (!byDifficulty.TryGetValue(difficulty, out var numbers)) byDifficulty.Add(difficulty, numbers = []);
                numbers.Add(number);
            }
            catch (LevelRefusedException refused)
            {
                report.Error(file, refused.Line, refused.Message);
            }
        }
        File.WriteAllLines(
            Path.Combine(folder, "LevelDifficulties.txt"),
            byDifficulty.Select(row => $"{row.Key} {string.Join(',', row.Value)}"));
    }
}
