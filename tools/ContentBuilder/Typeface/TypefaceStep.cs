namespace Marrowbloom.ContentBuilder.Typeface;

/// <summary>Draws the letters of <c>typeface/marrowbloom.strokes</c> with pens of several widths: one font file for each.</summary>
internal sealed class TypefaceStep : IContentStep
{
    // The rim is the title cut drawn 9 units wider on every side, to be laid under it.
    private static readonly (string Name, float Pen, float Wider)[] Cuts = [("text", 18, 0), ("title", 22, 0), ("rim", 22, 18)];

    public string Name => "typeface";

    public IReadOnlyList<string> Sources => ["typeface"];

    public void Build(string source, string target, ContentReport report)
    {
        var file = Path.Combine(source, "typeface", "marrowbloom.strokes");
        var typeface = StrokesFile.Read(file, report);
        if (report.ErrorCount > 0) return;

        var folder = Directory.CreateDirectory(Path.Combine(target, "typeface")).FullName;
        Parallel.ForEach(Cuts, cut =>
        {
            var font = new TrueTypeFile(typeface, cut.Name);
            var markPen = cut.Pen * typeface.Measures["mark"] + cut.Wider;
            foreach (var letter in typeface.Letters.Values)
                try
                {
                    font.Add(letter, Outline.Draw(letter, cut.Pen + cut.Wider, markPen));
                }
                catch (InvalidDataException fault)
                {
                    report.Error(file, 0, $"'{(char)letter.Code}' can't be drawn: {fault.Message}");
                }
            File.WriteAllBytes(Path.Combine(folder, cut.Name + ".ttf"), font.ToArray());
        });
    }
}
