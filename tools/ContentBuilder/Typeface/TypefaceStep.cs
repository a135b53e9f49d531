namespace Marrowbloom.ContentBuilder.Typeface;

/// <summary>
/// Draws the letters of <c>typeface/marrowbloom.strokes</c> with pens of several widths: one font file for each.
/// </summary>
internal sealed class TypefaceStep : IContentStep
{
    private static readonly (string Name, float Bolder)[] Cuts = [("text", 0), ("title", 4)];

    public string Name => "typeface";

    public IReadOnlyList<string> Sources => ["typeface"];

    public void Build(string source, string target, ContentReport report)
    {
        var file = Path.Combine(source, "typeface", "marrowbloom.strokes");
        var typeface = StrokesFile.Read(file, report);
        if (report.ErrorCount > 0)
            return;

        var folder = Directory.CreateDirectory(Path.Combine(target, "typeface")).FullName;
        Parallel.ForEach(Cuts, cut =>
        {
            var font = new TrueTypeFile(typeface, cut.Name);
            var pen = typeface.Measures["stroke"] + cut.Bolder;
            foreach (var letter in typeface.Letters.Values)
            {
                try
                {
                    font.Add(letter, Outline.Draw(letter, pen, pen * typeface.Measures["mark"]));
                }
                catch (InvalidDataException fault)
                {
                    report.Error(file, 0, $"'{(char)letter.Code}' can't be drawn: {fault.Message}");
                }
            }

            File.WriteAllBytes(Path.Combine(folder, cut.Name + ".ttf"), font.ToArray());
        });
    }
}
