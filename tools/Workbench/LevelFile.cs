using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches;

namespace Marrowbloom.Workbench;

/// <summary>A level that is named on the command line: a document, or a sketch of one.</summary>
internal static class LevelFile
{
    public static LevelDocument Read(string file) =>
        LevelReader.TryRead(TextOf(file), out var level, out var refusal) ? level
            : throw new UsageException($"{file}: {refusal}");

    /// <summary>The text of its document; of a sketch with several forms, the plain one.</summary>
    public static string TextOf(string file)
    {
        if (!File.Exists(file))
            throw new UsageException($"there is no file '{file}'");
        if (Path.GetExtension(file).Equals(".xml", StringComparison.OrdinalIgnoreCase))
            return File.ReadAllText(file);
        try
        {
            var lines = File.ReadLines(file)
                .Select(line => line.StartsWith("form ", StringComparison.Ordinal) ? "#" : line);
            return LevelSketch.ToXml(string.Join('\n', lines)).ToString();
        }
        catch (LevelRefusedException refused)
        {
            throw new UsageException($"{file}({refused.Line}): {refused.Message}");
        }
    }
}
