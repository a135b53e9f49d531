using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Workbench.Growing.Design;
using Marrowbloom.Workbench.Judging;

namespace Marrowbloom.Workbench.Growing;

/// <summary>
/// Paints one draft of a brief: a motif of its lead, then one for each of its company, each mirrored with the outline.
/// </summary>
internal sealed class Painter
{
    private const string Wires = "wires";
    private const double MostTaken = 0.56;

    // a large board with less on it looks as if its idea had been forgotten
    private const int LargeBoard = 50;
    private const int LeastPainted = 4;

    // colours that stay for what is around a figure
    private const int Ground = 2;

    private static readonly string[] AllColours = ["blue", "orange", "purple", "yellow", "green", "red"];

    private readonly Designs _designs;
    private readonly RandomStream _lot;
    private readonly double _weight;
    private readonly Outline _outline;
    private readonly bool _isDrawn;
    private readonly Canvas _canvas;
    private readonly string[] _colours;
    private readonly List<Part> _parts = [];

    private Painter(Designs designs, Outline outline, bool isDrawn, int colours, double weight, RandomStream lot)
    {
        (_designs, _isDrawn, _lot, _weight) = (designs, isDrawn, lot, weight);
        _outline = lot.Next(2) == 0 ? outline : outline.Mirrored;
        _canvas = new(_outline);
        string[] shuffled = [.. AllColours];
        lot.Shuffle(shuffled);

        // those of a picture are in play
        _colours = [.. ColoursOf(outline).Concat(shuffled).Distinct().Take(colours)];
    }

    /// <summary>Nothing where the motifs that were drawn don't fit the outline or each other.</summary>
    /// <param name="designs">What there is.</param>
    /// <param name="brief">What it is made of.</param>
    /// <param name="aim">What it is for.</param>
    /// <param name="colours">How many are in play.</param>
    /// <param name="weight">From 0 to 1: how strong its elements are.</param>
    /// <param name="lot">Decides the rest.</param>
    public static Draft? Paint(Designs designs, Brief brief, Aim aim, int colours, double weight, RandomStream lot)
    {
        // only the lead may make a level easier than its place asks
        int[] most =
            [colours, lot.Pick(brief.Lead.MostColours), .. brief.Company.Select(actor => actor.MostColours.Max())];

        // a picture that leaves little room has moves with fewer colours only
        var isDrawn = brief.Idea is not null;
        var inPlay = isDrawn ? Math.Min(most.Min(), lot.Next(3, 6)) : most.Min();

        // what is woven needs all of its threads
        var threads = brief.Outline.Threads.Length;
        if ((isDrawn || aim.Role == Role.Showpiece) && brief.Outline.Figure.Count > 0)
            inPlay = Math.Clamp(ColoursOf(brief.Outline).Count(), threads, Math.Max(threads, most.Min()));
        return new Painter(designs, brief.Outline, isDrawn, inPlay, weight, lot).Paint(brief, aim);
    }

    /// <summary>How a drawing will look before anybody plays it: of a few paintings the one with fewest faults.</summary>
    public static LevelDocument? Preview(Designs designs, Brief brief, Aim aim) => Enumerable.Range(1, 10)
        .Select(seed => Paint(designs, brief, aim, colours: 4, weight: 0.3, new RandomStream((ulong)seed)))
        .OfType<Draft>().Select(draft => draft.Sketch(aim.Number).Read())
        .MinBy(level => LevelCheck.Faults(level).Count());

    private static IEnumerable<string> ColoursOf(Outline outline) =>
        (outline.Figure.Count > 0 ? outline.Threads : [])
            .Concat(outline.Pieces.Select(piece => Canvas.WordOf(piece.Letter))).Intersect(AllColours);

    private Draft? Paint(Brief brief, Aim aim)
    {
        if (_outline.Kind == Outline.Rooms && !brief.Actors.All(_designs[Actor.Teleporter].Suits))
            return null;
        var company = brief.Company.ToList();
        if (aim.Role == Role.GiftRest || (aim.Role == Role.Showpiece && !_outline.HasPowers))
            company.Add(_designs[Actor.Powers]);
        if ((brief.Idea ?? Idea(brief.Lead, company)) is not { } idea)
            return null;
        var second = company.Find(actor => actor.IsAmong(idea.Second));
        company.RemoveAll(actor => actor == second || idea.Strokes.Any(stroke => stroke.Who == actor.Name));
        var sentences = new List<string?> { Paint(idea, brief.Lead, second) };
        foreach (var actor in company)
        {
            var motifs = _designs.Motifs.Where(motif => motif.IsCompany && actor.IsAmong(motif.First)).ToList();
            sentences.Add(motifs.Count == 0 || sentences.Contains(null) ? null : Paint(_lot.Pick(motifs), actor, null));
        }
        if (sentences.Contains(null) || _canvas.Taken > MostTaken * _outline.Cells.Count)
            return null;
        if (_parts.Sum(Seen) < LeastPainted && _outline.Cells.Count >= LargeBoard)
            return null;

        if (_outline.Pieces.Count + _outline.Figure.Count > 0)
            PaintFigure([.. brief.Actors], isGrand: aim.Role == Role.Showpiece);

        // markings that no motif has used show in one colour
        if (_outline.Marks.All(cell => _canvas.IsFree(cell) && !_canvas.HasJelly(cell)) && _outline.Marks.Count <= 14)
            _canvas.Put(_colours[^1], _outline.Marks);

        var draft = new Draft(
            $"{Capital(_outline.Name)}. {string.Join(' ', sentences.Select(sentence => Capital(sentence!)))}", _colours,
            [.. _parts.Where(part => part.Goal is not null).Select(part => Fill(part.Goal!, part))
                .DistinctBy(goal => goal.Split(' ')[^1])],
            string.Concat(_parts.SelectMany(part => part.Lines.Select(line => Fill(line, part)))
                .Concat(Teleporters()).Distinct()
                .Select(line => line.Split(' ', 2) is [var word, var value] ? $"{word,-8} {value}\n" : ""))
                    + _canvas.Write())
        {
            GoalSlots = _isDrawn ? Draft.MostGoals + 1 : Draft.MostGoals,
        };
        if (draft.Goals.Length == 0 || brief.Lead.Theme == Actor.Colours)
        {
            for (var orders = _lot.Next(1, 4); orders > 0 && draft.Goals.Length < Draft.MostGoals; orders--)
                draft = draft.WithOrder(orders - 1, _lot.Next(11, 20));
        }
        return draft.Goals.Length <= draft.GoalSlots ? draft : null;
    }

    // A figure shows in its colours, none of which is anywhere else. One that is woven, of two colours in pairs, has no
    // area so large that the marks of coming powers would cover it, and lies on a calm ground. What is grand is lit up
    // by jelly where it may.
    private void PaintFigure(List<Actor> actors, bool isGrand)
    {
        var jelly = _designs[Actor.Jelly];

        // machines that make jelly ask for more of the same
        var isLit = isGrand && actors.TrueForAll(actor => jelly.Suits(actor) || actor.GoalWord == jelly.GoalWord);
        var glow = _parts.Find(part => part.Actor == jelly);
        var isWoven = _outline.Figure.Count > 0;

        // where a picture comes back with others, they may leave some of its colours out of play
        string[] absent = _isDrawn ? [] : [.. AllColours.Except(_colours)];
        foreach (var (cell, word) in _outline.Pieces.Select(piece => (piece.Cell, Canvas.WordOf(piece.Letter)))
            .Concat(_outline.Figure.Select(cell => (cell, _outline.Threads[Weave(cell)])))
            .Where(piece => _canvas.IsFree(piece.Item1) && !absent.Contains(piece.Item2)))
        {
            if (isLit && AllColours.Contains(word) && !_canvas.HasJelly(cell) && _canvas.LayJelly(cell, 1))
                (glow ??= Enter(jelly)).Cells.Add(cell);
            _canvas.Put(word, [cell]);
        }

        // all that lights it up is asked for, in place of a number that the machines would have to make
        foreach (var part in _parts.Where(part =>
            glow is not null && part != glow && part.Actor.GoalWord == jelly.GoalWord))
        {
            part.Goal = null;
        }

        var ground = isWoven ? _outline.Threads[Ground..].Except(absent).ToArray() : _colours.Except(_outline.Pieces
            .GroupBy(piece => Canvas.WordOf(piece.Letter)).OrderByDescending(pieces => pieces.Count())
            .Select(pieces => pieces.Key).Where(_colours.Contains).Take(_colours.Length - Ground)).ToArray();
        foreach (var cell in _outline.Cells.Where(_canvas.IsFree))
            _canvas.Put(isWoven ? ground[Weave(cell) % ground.Length] : _lot.Pick(ground), [cell]);
    }

    // from the middle out, so that both sides are alike
    private int Weave(CellPlace cell) =>
        ((Math.Abs(2 * cell.Column + 1 - _outline.Columns) / 2 + 1) / 2 + cell.Row) % 2;

    // An idea of two is better than two ideas, and best is one for just these two.
    private Motif? Idea(Actor lead, List<Actor> company)
    {
        var ideas = _designs.Motifs.Where(motif => !motif.IsCompany && lead.IsAmong(motif.First)
            && (motif.Second.Length == 0 || company.Exists(actor => actor.IsAmong(motif.Second)))).ToList();
        return ideas.Count == 0 ? null : ideas[_lot.PickWeighted([.. ideas.Select(motif =>
            motif.Second.Length == 0 ? 1 : motif.IsMeeting(lead, company) ? 20 : 3)])];
    }

    // the sentence that tells what was painted; nothing where it did not fit
    private string? Paint(Motif motif, Actor first, Actor? second)
    {
        var parts = new Dictionary<string, Part>();
        Part PartOf(string who) => parts.TryGetValue(who, out var known) ? known
            : parts[who] = Enter(who switch { "A" => first, "B" => second!, _ => _designs[who] });
        var places = new Places(_outline, _designs.Stencils,
            name => name == "lead" ? _parts[0].Cells : parts.GetValueOrDefault(name)?.Cells);

        var lead = PartOf("A");
        lead.Goal = motif.Goal ?? lead.Goal;
        lead.Lines.AddRange(motif.Lines);
        foreach (var (who, choices) in motif.Strokes)
        {
            var part = PartOf(who.TrimEnd('+'));
            var before = part.Cells.Count;
            Stroke(part, places.Of(_lot.Pick(choices)), isStronger: who.EndsWith('+'));
            if (part.Cells.Count == before && !who.EndsWith('+'))
                return null;
        }
        return !_isDrawn && parts.Values.Any(part =>
            part.Cells.Count > 0 && (part.Count < part.Actor.Least || part.Count > part.Actor.Most))
            ? null : motif.Idea.Replace("{A}", first.Called).Replace("{B}", second?.Called);
    }

    private Part Enter(Actor actor)
    {
        var strength = Math.Clamp(
            (int)((_weight + _lot.Next(-0.25f, 0.25f)) * actor.Words.Length), 0, actor.Words.Length - 1);

        // the first words of an element have the size of the pictures
        if (_isDrawn && _lot.Next(2) == 0)
            strength = 0;

        // a figure of two colours in turns is neither a picture nor a group
        var isVaried = _lot.Next(2) == 0 && actor.Name != Actor.Colours;
        var part = new Part(actor, strength, _parts.Count, isVaried) { Goal = actor.Goal, Lines = [.. actor.Lines] };
        _parts.Add(part);
        return part;
    }

    private void Stroke(Part part, List<CellPlace> cells, bool isStronger)
    {
        var word = part.Actor.Words[Math.Min(part.Strength + (isStronger ? 1 : 0), part.Actor.Words.Length - 1)];
        if (word.StartsWith(Wires, StringComparison.Ordinal))
        {
            part.Count = _canvas.Fence(cells);
            part.Cells.AddRange(cells);
            part.Lines.Add(word);
        }
        else if (word is "jelly" or "double-jelly")
        {
            part.Cells.AddRange(
                cells.Where(cell => _canvas.LayJelly(cell, word == "jelly" ? 1 : 2)).Except(part.Cells).ToList());
            part.Count = part.Cells.Count;
        }
        else
        {
            Tile(part, word, cells);
        }
    }

    // From the foot up, and from the middle out or the edges in; what stands on one side stands on the other, too.
    private void Tile(Part part, string word, List<CellPlace> cells)
    {
        var size = word is [.., '[', var rows, 'x', var columns, ']'] ? Footprint.Box(rows - '0', columns - '0') : null;
        word = size is null ? word : word[..word.LastIndexOf(' ')];
        var shape = size ?? SketchWords.Read(Fill(word, part)).Form?.Shape ?? Footprint.One;
        var (isSymmetric, side) = (_outline.IsSymmetric && !_isDrawn, _lot.Next(2) * 2 - 1);
        var isSpaced = shape.Cells.Count > 1 && _lot.Next(3) > 0;
        int Offset(CellPlace anchor) => Math.Abs(2 * anchor.Column + shape.Columns - _outline.Columns);
        bool Fits(CellPlace anchor) => shape.At(anchor).All(cell =>
            cells.Contains(cell) && _canvas.Takes(cell, Fill(word, part))
            && !(isSpaced && part.Cells.Exists(other =>
                Math.Abs(other.Row - cell.Row) + Math.Abs(other.Column - cell.Column) == 1)));

        var anchors = from row in Enumerable.Range(0, _outline.Rows).Reverse()
                      from column in Enumerable.Range(0, _outline.Columns)
                          .OrderBy(column => side * Offset(new(row, column)))
                      select new CellPlace(row, column);
        foreach (var anchor in anchors.Where(Fits))
        {
            var twin = anchor with { Column = _outline.Columns - shape.Columns - anchor.Column };
            var hasTwin = isSymmetric && twin != anchor;
            if (hasTwin && (!Fits(twin) || Math.Abs(twin.Column - anchor.Column) < shape.Columns))
                continue;
            foreach (var place in hasTwin ? [anchor, twin] : new[] { anchor })
            {
                var turn = part.IsVaried ? (Offset(place) / 2 + place.Row) / shape.Columns % 2 : 0;
                _canvas.Put(Fill(word, part, turn, isLeft: 2 * place.Column < _outline.Columns), shape.At(place));
                part.Cells.AddRange(shape.At(place));
                part.Count++;
            }
        }
    }

    // what leaves the left room at its foot enters the right one at its top
    private IEnumerable<string> Teleporters()
    {
        if (_outline.Kind != Outline.Rooms)
            yield break;
        var columns = _outline.Cells.GroupBy(cell => cell.Column).OrderBy(column => column.Key).ToList();
        var left = columns.FindAll(column => column.Key < _outline.Divide);
        var right = columns.FindAll(column => column.Key > _outline.Divide);
        yield return "teleporters " + string.Join(", ", left.Zip(right, (from, to) =>
            $"{from.Max(cell => cell.Row)}_{from.Key} to {to.Min(cell => cell.Row)}_{to.Key}"));
        if (_parts.Exists(part => part.Goal?.EndsWith("ingredients", StringComparison.Ordinal) == true))
            yield return "set IngredientExitCol "
                + string.Join(',', left.Skip(right.Count).Concat(right).Select(column => column.Key));
    }

    private string Fill(string text, Part part, int turn = 0, bool isLeft = true)
    {
        text = text.Replace("{drop}", part.Actor.Drop);
        for (var i = 0; i < 5; i++)
            text = text.Replace($"{{{i + 1}}}", _colours[(part.Number + turn + i) % _colours.Length]);
        var columns = part.Cells.Select(cell => cell.Column).Distinct().Order().ToList();
        return text.Replace("{all}", string.Join(',', _colours)).Replace("{inward}", isLeft ? "right" : "left")
            .Replace("{n}", $"{part.Count}").Replace("{2n}", $"{2 * part.Count}").Replace("{4n}", $"{4 * part.Count}")
            .Replace("{goal}", part.Actor.GoalWord).Replace("{columns}", string.Join(',', columns))
            .Replace("{columns/}", string.Join('/', columns));
    }

    // powers and a patch of colour are gone after a tap
    private static int Seen(Part part) =>
        part.Actor.Name switch { Actor.Powers => 0, Actor.Colours => part.Cells.Count / 5, _ => part.Cells.Count };

    private static string Capital(string text) => char.ToUpperInvariant(text[0]) + text[1..];

    private sealed record Part(Actor Actor, int Strength, int Number, bool IsVaried)
    {
        public List<CellPlace> Cells { get; } = [];

        public required List<string> Lines { get; init; }

        public string? Goal { get; set; }

        public int Count { get; set; }
    }
}
