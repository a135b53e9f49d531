using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements;

/// <summary>
/// The elements that are on the board, in the order in which they came, and the crews of their kinds.
/// </summary>
internal sealed class Roster(GamePlay level)
{
    private readonly Dictionary<ElementKind, int> _counts = [];
    private readonly Dictionary<Type, Crew> _crews = [];

    /// <summary>Read it only; go through a copy where elements may come or go meanwhile.</summary>
    public List<Element> All { get; } = [];

    /// <summary>Those that fall as one body.</summary>
    public List<Element> Bodies { get; } = [];

    public List<Crew> Crews { get; } = [];

    /// <summary>The kinds that the level holds, drops, plans or has made.</summary>
    public IEnumerable<ElementKind> Kinds => _counts.Keys;

    public int Count(ElementKind kind) => _counts.GetValueOrDefault(kind);

    /// <summary>A list of those that are on the board now.</summary>
    public List<T> Of<T>()
        where T : Element => [.. All.OfType<T>()];

    public Crew? FindCrew(Type type) => Crews.Count == 0 ? null : _crews.GetValueOrDefault(type);

    public T Crew<T>()
        where T : Crew, new()
    {
        if (FindCrew(typeof(T)) is T known)
            return known;
        var crew = new T { Level = level };
        _crews[typeof(T)] = crew;
        Crews.Add(crew);
        return crew;
    }

    /// <summary>Puts on the board what the document places, once the plain pieces stand.</summary>
    public void Place()
    {
        var document = level.Document;
        foreach (var placed in document.Placements)
            level.Changes.Install(Make(new(level, placed.Form) { Index = placed.Index }), placed.Anchor, placed.Shape);
        foreach (var kind in Catalogue.Kinds)
        {
            if (document.Plans.ContainsKey(kind) || document.FromTop.Any(stream => stream.Drop.Form?.Kind == kind))
                Begin(kind);
        }
    }

    /// <summary>Makes an element that has no seat yet.</summary>
    public Element Make(Origin origin)
    {
        var kind = origin.Form.Kind;
        Begin(kind);
        var element = kind.Make(origin);
        _counts[kind]++;
        All.Add(element);
        if (element.Traits.Fall == Fall.AsBody)
            Bodies.Add(element);
        return element;
    }

    public void Forget(Element element)
    {
        element.IsGone = true;
        _counts[element.Kind]--;
        All.Remove(element);
        Bodies.Remove(element);
        level.Turn.NoteGone(element);
    }

    /// <summary>Tells the crews and the piece's rider that a plain piece goes.</summary>
    public void PieceWent(BoardPiece piece, BlockManager cell)
    {
        if (piece.Rider is { } rider)
        {
            level.Hits.DestroyAdjecent(rider, new Hit(HitSource.Group, piece.Colour) { Cell = cell });
            level.Changes.Remove(rider);
        }

        for (var i = 0; i < Crews.Count; i++)
            Crews[i].PieceWent(piece, cell);
    }

    /// <summary>Takes a kind into the level before any of it is made, so that its effects are ready by then.</summary>
    public void Begin(ElementKind kind)
    {
        if (_counts.TryAdd(kind, 0))
            kind.Begin(level);
    }
}
