using System.Xml.Linq;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Sketches;

/// <summary>
/// The form in which levels are drawn and edited: a few settings, then the board as a picture, one letter a cell.
/// <c>docs/levels.md</c> tells how. Tools and tests turn sketches into the documents that the game reads.
/// </summary>
public static class LevelSketch
{
    private const int UsualDrops = 99;

    private static readonly string[] Repeatable = ["legend", "set", "drops", "enters"];

    /// <summary>The level that a sketch shows.</summary>
    /// <exception cref="LevelRefusedException">The sketch can't be read.</exception>
    public static LevelDocument Read(string sketch) =>
        LevelReader.Read(ToXml(sketch).ToString(SaveOptions.DisableFormatting));

    /// <summary>The level document that a sketch stands for.</summary>
    /// <exception cref="LevelRefusedException">The sketch can't be read; the exception names the line.</exception>
    public static XElement ToXml(string sketch)
    {
        var lines = sketch.ReplaceLineEndings("\n").Split('\n').Select(line => line.TrimEnd()).ToArray();
        var (writer, board) = (new SketchWriter(), new SketchBoard());
        writer.Set("Mode", "Free");
        writer.Set("NoOfColors", 4);
        writer.Set("Objectives", "False");
        writer.Set("Star", "0,0,0");

        var (told, drops, own) = (new HashSet<string>(), new List<string[]>(), new List<string[]>());
        var at = 0;
        for (; at < lines.Length; at++)
        {
            if (lines[at].Length == 0 || lines[at][0] == '#')
                continue;
            if (lines[at].Split(' ', 2, StringSplitOptions.TrimEntries) is not [var name, var value])
                break;
            try
            {
                if (!told.Add(name) && !Repeatable.Contains(name))
                    throw new LevelRefusedException($"{name} is set twice");
                if (name == "drops")
                    drops.AddRange(SketchWords.Split(value, ',').Select(Drop));
                else if (name == "set")
                    own.Add(OwnSetting(value));
                else
                    Write(name, value, writer, board);
            }
            catch (LevelRefusedException refused)
            {
                throw new LevelRefusedException(refused.Message, at + 1);
            }
        }

        board.Read(lines, at);
        var drawn = board.Write(writer).ToLookup(one => one.Form.Kind);
        foreach (var kind in Catalogue.Kinds)
            kind.Sketch(writer, [.. drawn[kind]]);
        foreach (var (place, name) in new[] { "No", "Counts", "Interval", "Column", "Counter" }.Index())
            writer.List($"FromTop/{name}", drops.Select(drop => drop[place]).Where(entry => entry.Length > 0));

        told.Clear();
        foreach (var setting in own)
        {
            if (told.Add(setting[0]))
                writer.Set(setting[0], setting[1]);
            else
                writer.Add(setting[0], setting[1]);
        }
        if (!told.Contains("Orders/Counts"))
            writer.CountOrders();
        return writer.Level;
    }

    private static void Write(string name, string value, SketchWriter writer, SketchBoard board)
    {
        switch (name)
        {
            case "moves":
                writer.Set("Mode", "Moves");
                writer.Set("NoOfMoves", SketchWords.Number(value));
                break;
            case "colours":
                var colours = SketchWords.Split(value).Select(SketchWords.Colour).Order().ToArray();
                writer.Set("NoOfColors", colours.Length);
                writer.List("ColorToDisplay/ColorNo", colours);
                writer.List("ColorToDisplay/ColorProb", colours.Select(_ => "-1"));
                break;
            case "goals": Goals(value, writer); break;
            case "stars": writer.List("Star", SketchWords.Split(value).Select(SketchWords.Number)); break;
            case "marked":
                writer.Set("Difficulty", value == "hard" ? "Hard"
                    : throw new LevelRefusedException("a level can only be marked hard"));
                break;
            case "legend": Array.ForEach(SketchWords.Split(value, ','), board.Name); break;
            case "enters": Array.ForEach(SketchWords.Split(value, ','), entry => Enter(entry, writer)); break;
            case "wires": board.WireHits = value == "fixed" ? null : SketchWords.Number(value); break;
            case "teleporters":
                writer.List("teleportBlocks", SketchWords.Split(value, ',').SelectMany(Teleporter), ';');
                break;
            default: throw new LevelRefusedException($"\"{name}\" is no setting of a level");
        }
    }

    private static void Goals(string value, SketchWriter writer)
    {
        var flags = new bool[11];
        foreach (var text in SketchWords.Split(value, ','))
        {
            var words = SketchWords.Split(text);
            int? count = words.Length == 2 ? SketchWords.Number(words[0]) : null;
            if (words is [_, "points"])
            {
                flags[0] = true;
                writer.Set("TargetScore", count!);
                continue;
            }
            var goal = Catalogue.Goals.FirstOrDefault(goal => words.Length <= 2 && goal.Word == words[^1])
                ?? throw new LevelRefusedException($"\"{text}\" is no goal");
            if (!writer.Goals.TryAdd(goal, count))
                throw new LevelRefusedException($"{goal} is asked for twice");
            flags[goal.IsOrder ? 2 : goal.Number] = true;
            if (goal == GoalKind.Jelly && count is not null)
                writer.Set("JellyObjectiveCount", count);
        }
        var orders = writer.Goals.Where(goal => goal.Key.IsOrder).ToList();
        writer.List("Objectives", flags);
        writer.List("Orders/No", orders.Select(order => order.Key.Number));
        writer.List("Orders/Counts", orders.Select(order => order.Value ?? 0));
    }

    // "3 tin purple every 2/4 in 1/7 by 2" as its entries of the lists of "FromTop"
    private static string[] Drop(string text)
    {
        var words = SketchWords.Split(text).ToList();
        var (interval, columns, counter) =
            (After(words, "every") ?? "-1", After(words, "in") ?? "-1", After(words, "by") ?? "1");
        var (count, term) = Counted(words);
        return term is { Drop: { } code, Words: [] }
            ? [$"{code}", $"{count}", interval, columns, TopStream.HasCounter(code) ? counter : ""]
            : throw new LevelRefusedException($"\"{text}\" is nothing that drops");
    }

    // "6 robot blue every 2/3 in 1/7 after 2"
    private static void Enter(string text, SketchWriter writer)
    {
        var words = SketchWords.Split(text).ToList();
        var (interval, columns, patience) =
            (After(words, "every") ?? "1", After(words, "in"), After(words, "after") ?? "0");
        var (count, term) = Counted(words);
        if (term.Form is not { } form
            || !form.Kind.SketchEntry(
                writer, new(form, term.Words, count, interval, columns, SketchWords.Number(patience))))
            throw new LevelRefusedException($"\"{text}\" is nothing that enters");
    }

    // takes a word and its value out of a line
    private static string? After(List<string> words, string word)
    {
        var place = words.IndexOf(word);
        if (place < 0 || place == words.Count - 1)
            return null;
        var value = words[place + 1];
        words.RemoveRange(place, 2);
        return value;
    }

    private static (int Count, SketchTerm Term) Counted(List<string> words)
    {
        var hasCount = words.Count > 1 && char.IsAsciiDigit(words[0][0]);
        return (hasCount ? SketchWords.Number(words[0]) : UsualDrops,
            SketchWords.Read(string.Join(' ', words.Skip(hasCount ? 1 : 0))));
    }

    private static string[] Teleporter(string text) =>
        SketchWords.Split(text) is [var entrance, "to", var exit] ? [entrance, exit]
        : throw new LevelRefusedException($"\"{text}\" is no teleporter like 8_0 to 0_3");

    private static string[] OwnSetting(string text) =>
        text.Split(' ', 2, StringSplitOptions.TrimEntries) is [var name, var value]
        && name.Split('/') is { Length: <= 2 } parts
            && parts.All(part => part.Length > 0 && char.IsAsciiLetter(part[0]) && part.All(char.IsAsciiLetterOrDigit))
            ? [name, SketchWords.WithNumbers(value)]
            : throw new LevelRefusedException($"\"{text}\" is no name of a setting with its value");
}
