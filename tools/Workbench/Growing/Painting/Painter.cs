using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Workbench.Growing.Design;
using Marrowbloom.Workbench.Growing.Planning;
using Marrowbloom.Workbench.Judging;

namespace Marrowbloom.Workbench.Growing.Painting;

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

    // more in one colour would be gone too soon
    private const int MostMarked = 14;

    private readonly Designs _designs;
    private readonly Brief _brief;
    private readonly Aim _aim;
    private readonly double _weight;
    private readonly RandomStream _lot;
    private readonly Outline _outline;
    private readonly Canvas _canvas;
    private readonly string[] _colours;
    private readonly List<Part> _parts = [];

    private Painter(Designs designs, Brief brief, Aim aim, int colours, double weight, RandomStream lot)
    {
        (_designs, _brief, _aim, _weight, _lot) = (designs, brief, aim, weight, lot);
        var inPlay = InPlay(colours);
        _outline = lot.Next(2) == 0 ? brief.Outline : brief.Outline.Mirrored;
        _canvas = new(_outline);
        string[] others = [.. Colouring.All];
        lot.Shuffle(others);
        _colours = [.. Colouring.Of(brief.Outline).Concat(others).Distinct().Take(inPlay)];
    }

    /// <summary>The picture of a theme on its own level, where all stand as they were drawn.</summary>
    private bool IsDrawn => _brief.Idea is not null;

    /// <summary>Nothing where the motifs that were drawn by lot don't fit the outline or each other.</summary>
    /// <param name="designs">What there is.</param>
    /// <param name="brief">What it is made of.</param>
    /// <param name="aim">What it is for.</param>
    /// <param name="colours">How many are in play, if the brief asks for no others.</param>
    /// <param name="weight">From 0 to 1: how strong its elements are.</param>
    /// <param name="lot">Decides the rest.</param>
    public static Draft? Paint(Designs designs, Brief brief, Aim aim, int colours, double weight, RandomStream lot) =>
        new Painter(designs, brief, aim, colours, weight, lot).Paint();

    /// <summary>How a drawing will look before anybody plays it: of a few drafts the one with fewest faults.</summary>
    public static LevelDocument? Preview(Designs designs, Brief brief, Aim aim) => Enumerable.Range(1, 10)
        .Select(seed => Paint(designs, brief, aim, colours: 4, weight: 0.3, new RandomStream((ulong)seed)))
        .OfType<Draft>().Select(draft => draft.Sketch(aim.Number).Read())
        .MinBy(level => LevelCheck.Faults(level).Count());

    private int InPlay(int colours)
    {
        // only the lead may make a level easier than its place asks
        int[] limits =
            [colours, _lot.Pick(_brief.Lead.MostColours), .. _brief.Company.Select(actor => actor.MostColours.Max())];
        var most = limits.Min();
        if (!IsDrawn && _aim.Role != Role.Showpiece)
            return most;

        // What is woven needs all of its threads, and what is painted piece by piece all of its colours. Any other
        // picture leaves little room, and has moves with fewer colours only.
        var few = IsDrawn ? Math.Min(most, _lot.Next(3, 6)) : most;
        var (own, threads) = (Colouring.Of(_brief.Outline).Count(), _brief.Outline.Threads.Length);
        return _brief.Outline.Figure.Count > 0 ? Math.Clamp(own, threads, Math.Max(threads, most)) : Math.Max(few, own);
    }

    private Draft? Paint()
    {
        if (PaintMotifs() is not { } sentences || _canvas.Taken > MostTaken * _outline.Cells.Count)
            return null;
        if (_parts.Sum(part => part.Seen) < LeastPainted && _outline.Cells.Count >= LargeBoard)
            return null;

        // markings that no motif has used show in one colour
        if (_outline.Pieces.Count + _outline.Figure.Count > 0)
            PaintFigure();
        else if (_outline.Marks.Count <= MostMarked && _outline.Marks.All(IsBare))
            _canvas.Put(_colours[^1], _outline.Marks);

        var draft = new Draft(
            string.Join(' ', sentences.Prepend($"{_outline.Name}.").Select(Capital)), _colours,
            [.. _parts.Where(part => part.Goal is not null).Select(part => part.Fill(part.Goal!))
                .DistinctBy(goal => goal.Split(' ')[^1])],
            string.Concat(_parts.SelectMany(part => part.Lines.Select(line => part.Fill(line)))
                .Concat(Teleporters()).Distinct()
                .Select(line => line.Split(' ', 2) is [var word, var value] ? $"{word,-8} {value}\n" : ""))
                    + _canvas.Write())
        {
            GoalSlots = IsDrawn ? Brief.MostGoals + 1 : Brief.MostGoals,
        };
        if (draft.Goals.Length == 0 || _brief.Lead.Kind == Actor.Colours)
        {
            for (var orders = _lot.Next(1, 4); orders > 0 && draft.Goals.Length < Brief.MostGoals; orders--)
                draft = draft.WithOrder(orders - 1, _lot.Next(11, 20));
        }
        return draft.Goals.Length <= draft.GoalSlots ? draft : null;
    }

    // the sentences that tell what was painted; nothing where something did not fit
    private List<string>? PaintMotifs()
    {
        if (_outline.Kind == Outline.Rooms && !_brief.Actors.All(_designs[Actor.Teleporter].Suits))
            return null;
        var company = _brief.Company.ToList();
        if (_aim.Role == Role.GiftRest || (_aim.Role == Role.Showpiece && !_outline.HasPowers))
            company.Add(_designs[Actor.Powers]);
        if ((_brief.Idea ?? Idea(_brief.Lead, company)) is not { } idea)
            return null;
        var second = company.Find(actor => actor.IsAmong(idea.Second));
        company.RemoveAll(actor => actor == second || idea.Strokes.Any(stroke => stroke.Who == actor.Name));
        if (Paint(idea, _brief.Lead, second) is not { } sentence)
            return null;
        var sentences = new List<string> { sentence };
        foreach (var actor in company)
        {
            var motifs = _designs.Motifs.Where(motif => motif.IsCompany && actor.IsAmong(motif.First)).ToList();
            if (motifs.Count == 0 || Paint(_lot.Pick(motifs), actor, null) is not { } also)
                return null;
            sentences.Add(also);
        }
        return sentences;
    }

    // What is grand is lit up by jelly where it may. What nothing stands on shows the colours of the picture.
    private void PaintFigure()
    {
        var jelly = _designs[Actor.Jelly];
        var colouring = new Colouring(_outline, _colours, IsDrawn);

        // machines that make jelly ask for more of the same
        var isLit = _aim.Role == Role.Showpiece
            && _brief.Actors.All(actor => jelly.Suits(actor) || actor.GoalWord == jelly.GoalWord);
        var glow = _parts.Find(part => part.Actor == jelly);
        foreach (var (cell, word) in colouring.Figure.Where(piece => _canvas.IsFree(piece.Cell)))
        {
            if (isLit && Colouring.All.Contains(word) && !_canvas.HasJelly(cell) && _canvas.LayJelly(cell, 1))
                (glow ??= Enter(jelly)).Cells.Add(cell);
            _canvas.Put(word, [cell]);
        }

        // all that lights it up is asked for, in place of a number that the machines would have to make
        foreach (var part in _parts.Where(part =>
            glow is not null && part != glow && part.Actor.GoalWord == jelly.GoalWord))
        {
            part.Goal = null;
        }

        foreach (var cell in _outline.Cells.Where(_canvas.IsFree))
            _canvas.Put(colouring.Around(cell, _lot), [cell]);
    }

    private bool IsBare(CellPlace cell) => _canvas.IsFree(cell) && !_canvas.HasJelly(cell);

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
        return !IsDrawn && parts.Values.Any(part =>
            part.Cells.Count > 0 && (part.Count < part.Actor.Least || part.Count > part.Actor.Most))
            ? null : motif.Idea.Replace("{A}", first.Called).Replace("{B}", second?.Called);
    }

    private Part Enter(Actor actor)
    {
        var strength = Math.Clamp(
            (int)((_weight + _lot.Next(-0.25f, 0.25f)) * actor.Words.Length), 0, actor.Words.Length - 1);

        // the first words of an element have the size of the pictures
        if (IsDrawn && _lot.Next(2) == 0)
            strength = 0;

        // a figure of two colours in turns is neither a picture nor a group
        var isVaried = _lot.Next(2) == 0 && actor.Name != Actor.Colours;
        var part = new Part(actor, _parts.Count, strength, isVaried, _colours);
        _parts.Add(part);
        return part;
    }

    private void Stroke(Part part, List<CellPlace> cells, bool isStronger)
    {
        var word = part.Word(isStronger);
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
        var shape = size ?? SketchWords.Read(part.Fill(word)).Form?.Shape ?? Footprint.One;
        var (isSymmetric, side) = (_outline.IsSymmetric && !IsDrawn, _lot.Next(2) * 2 - 1);
        var isSpaced = shape.Cells.Count > 1 && _lot.Next(3) > 0;
        int Offset(CellPlace anchor) => Math.Abs(2 * anchor.Column + shape.Columns - _outline.Columns);
        bool Fits(CellPlace anchor) => shape.At(anchor).All(cell =>
            cells.Contains(cell) && _canvas.Takes(cell, part.Fill(word))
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
                _canvas.Put(part.Fill(word, turn, isLeft: 2 * place.Column < _outline.Columns), shape.At(place));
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

    private static string Capital(string text) => char.ToUpperInvariant(text[0]) + text[1..];
}
