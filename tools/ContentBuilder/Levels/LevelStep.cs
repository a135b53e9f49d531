using System.IO.Compression;
using System.Text;
using System.Xml.Linq;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches.Books;

namespace Marrowbloom.ContentBuilder.Levels;

/// <summary>
/// Turns the sketches of <c>levels/</c> into level documents, with their easier and harder forms, all in one pack, and
/// lists how hard each level of the map is. A level that can't be won or that breaks off is a fault.
/// </summary>
internal sealed class LevelStep : IContentStep
{
    private const string Folder = "Xmls/Levels";
    private const string PlainSymbol = "Colors";

    // by the word of a goal; a level takes that of its first goal that has one
    private static readonly Dictionary<string, string> Symbols = new()
    {
        ["boss"] = "Boss",
        ["jelly"] = "Wafers",
        ["ingredients"] = "Ingredient",
        ["birds"] = "Bird",
        ["jam"] = "Jam",
    };

    public string Name => "levels";

    public IReadOnlyList<string> Sources => ["levels"];

    public void Build(string source, string target, ContentReport report)
    {
        var built = Gather(new LevelShelf(Path.Combine(source, "levels")), report)
            .AsParallel().AsOrdered().Select(Documents).ToList();
        foreach (var level in built)
        {
            foreach (var (line, fault) in level.Faults)
                report.Error(level.Source.File, line, fault);
        }

        var folder = Directory.CreateDirectory(Path.Combine(target, Folder)).FullName;
        WritePack(folder + ".zip", built.SelectMany(level => level.Documents));
        File.WriteAllLines(
            Path.Combine(folder, "LevelDifficulties.txt"),
            built.Where(level => level.Source.Folder.Length == 0)
                .GroupBy(level => level.Difficulty, level => level.Source.Level.Number)
                .OrderBy(row => row.Key, StringComparer.Ordinal)
                .Select(row => $"{row.Key} {string.Join(',', row.Order())}"));
        File.WriteAllLines(
            Path.Combine(folder, "LevelSymbols.txt"),
            from level in built
            where level.Source.Folder is "" or "SpecialEvent/"
            group level.Source.Level.Number by level.Source.Folder + level.Symbol into row
            select $"{row.Key} {string.Join(',', row.Order())}");
    }

    private sealed record Source(string File, string Folder, DrawnLevel Level);

    private sealed record Built(Source Source)
    {
        public List<(string Path, string Text)> Documents { get; } = [];

        public List<(int Line, string Text)> Faults { get; } = [];

        public string Difficulty { get; set; } = "Medium";

        public string Symbol { get; set; } = PlainSymbol;
    }

    private static IEnumerable<Source> Gather(LevelShelf shelf, ContentReport report)
    {
        var sources = new List<Source>();
        void Add(string file, string folder, Func<IEnumerable<DrawnLevel>> read)
        {
            try
            {
                sources.AddRange(read().Select(level => new Source(file, folder, level)));
            }
            catch (LevelRefusedException refused)
            {
                report.Error(file, refused.Line, refused.Message);
            }
        }

        foreach (var file in shelf.DrawnFiles)
            Add(file, "", () => [LevelShelf.ReadDrawn(file)]);
        foreach (var file in shelf.GrownBooks)
            Add(file, "", () => LevelBook.Read(File.ReadAllText(file)));
        foreach (var file in shelf.EventBooks)
            Add(file, Path.GetFileNameWithoutExtension(file) + "/", () => LevelBook.Read(File.ReadAllText(file)));
        return sources.DistinctBy(source => (source.Folder, source.Level.Number));
    }

    private static Built Documents(Source source)
    {
        var (built, level) = (new Built(source), source.Level);
        try
        {
            var plain = level.ToXml();
            built.Difficulty = plain.Element("Difficulty")?.Value ?? built.Difficulty;
            built.Symbol = GoalSlot.Of(LevelReader.Read(plain.ToString()))
                .Select(goal => Symbols.GetValueOrDefault(goal.Kind.Word)).OfType<string>().FirstOrDefault(PlainSymbol);
            Add($"Level-{level.Number}", plain);
            foreach (var form in FormsOf(source, plain))
                Add(form.PathOf(level.Number), level.ToXml(form));
        }
        catch (LevelRefusedException refused)
        {
            built.Faults.Add((level.LinesBefore + refused.Line, refused.Message));
        }

        return built;

        void Add(string path, XElement document)
        {
            var text = document.ToString(SaveOptions.DisableFormatting);
            built.Faults.AddRange(
                LevelCheck.Faults(LevelReader.Read(text)).Select(fault => (level.LinesBefore, $"{path}: {fault}")));
            built.Documents.Add((source.Folder + path, text));
        }
    }

    // until a level of the map is tuned, its forms have their usual share of its moves, and its stars
    private static IEnumerable<LevelForm> FormsOf(Source source, XElement plain)
    {
        if (source.Folder.Length > 0 || source.Level.Forms.Count > 0)
            return source.Level.Forms;
        var document = LevelReader.Read(plain.ToString());
        return LevelForm.OfMap(source.Level.Number).Select(
            form => new LevelForm(form.Name, (int)Math.Round((document.Moves ?? 0) * form.Share), document.StarScores));
    }

    private static void WritePack(string file, IEnumerable<(string Path, string Text)> documents)
    {
        using var pack = new ZipArchive(File.Create(file), ZipArchiveMode.Create);
        foreach (var (path, text) in documents)
        {
            var entry = pack.CreateEntry(path + ".xml");
            entry.LastWriteTime = new DateTime(2026, 1, 1); // equal sources make an equal pack
            using var stream = entry.Open();
            stream.Write(Encoding.UTF8.GetBytes(text));
        }
    }
}
