using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Model;

/// <summary>
/// What has happened to elements since the last counted move was closed, across the powers of the panel. The steps of a
/// counted close read it; then a new one begins.
/// </summary>
internal sealed class PlayerTurn
{
    private List<Element>? _hit;
    private List<Element>? _gone;

    /// <summary>The elements that were hit, once for each hit.</summary>
    public IReadOnlyList<Element> Hit => _hit ?? (IReadOnlyList<Element>)[];

    public IReadOnlyList<Element> Gone => _gone ?? (IReadOnlyList<Element>)[];

    public bool IsEmpty => _hit is null && _gone is null;

    public void NoteHit(Element element) => (_hit ??= []).Add(element);

    public void NoteGone(Element element) => (_gone ??= []).Add(element);
}
