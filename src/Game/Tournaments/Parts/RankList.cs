using System.Numerics;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tournaments.Parts;

/// <summary>
/// The rows of a ranking to scroll through. While the player's own is out of view, a copy stays at the foot: in a
/// tournament, and below its first places.
/// </summary>
public sealed class RankList : UiRect
{
    private const float Step = RankRow.Height + 2;
    private const float Edge = 6;
    private const float LineRoom = 22;
    private const double EffectTime = 0.2;
    private const int LongClimb = 5;
    private const int LastWithoutCopy = 5;

    private readonly IReadOnlyList<RankEntry> _entries;
    private readonly List<RankRow> _rows;
    private readonly UiScroll _scroll;
    private readonly UiRect _content;
    private readonly RankRow? _pinned;
    private readonly int _winners;
    private readonly int _ownIndex;
    private bool _isClimbing;

    public RankList(GameObject parent, Vector2 size, IReadOnlyList<RankEntry> entries, bool hasPrizes)
        : base(parent, "RankList")
    {
        (Size, _entries) = (size, entries);
        _winners = hasPrizes ? entries.Count(entry => entry.Rank <= Ranks.LastWithPrize) : entries.Count;
        _ownIndex = entries.ToList().FindIndex(entry => entry.IsOwn);
        _scroll = new UiScroll(this) { Size = size };
        _content = new UiRect(_scroll) { Size = size with { Y = DepthOf(entries.Count - 1) + Step / 2 + Edge } };
        if (_winners < entries.Count)
        {
            new UiImage(_content, "icons/rank-line") { Size = new(RankRow.Width - 8, 14) }
                .Place(At.Top, 0, (Step + LineRoom) / 2 - DepthOf(_winners));
        }

        // PERF: all rows are made now, so that scrolling only switches them on and off
        _rows = [.. entries.Select(
            (entry, i) => new RankRow(_content, entry, hasPrizes).Place(At.Top, 0, -DepthOf(i)))];
        if (_ownIndex >= 0)
        {
            OwnRow = _rows[_ownIndex];
            OwnRow.SetSiblingIndex(int.MaxValue);
            if (hasPrizes && entries[_ownIndex].Rank > LastWithoutCopy)
                _pinned = new RankRow(this, entries[_ownIndex], hasPrizes).Place(At.Bottom, 0, RankRow.Height / 2 - 4);
        }

        _scroll.Changed.Connect(this, _ => Follow());
        Follow();
    }

    public RankRow? OwnRow { get; }

    public bool IsPinned => _pinned is { IsOn: true };

    public void RevealOwnRow() => _scroll.Share = ShareFor(Math.Max(0, _ownIndex));

    /// <summary>
    /// Puts the player's row on a former rank at once, and returns the task that swaps it to its place, up or down. A
    /// rank outside the list shows no climb.
    /// </summary>
    /// <param name="formerRank">Where it begins.</param>
    /// <param name="style">Its pauses and sounds.</param>
    /// <param name="celebrate">The player has climbed to a place among the first three.</param>
    public IEnumerator<Wait> Climb(int formerRank, ClimbStyle style, Action celebrate)
    {
        var from = formerRank - 1;
        var isUp = _ownIndex >= 0 && formerRank > _entries[_ownIndex].Rank;
        // among equal scores a better rank may lie further down
        if (OwnRow is null || from < 0 || from >= _rows.Count || formerRank == _entries[_ownIndex].Rank
            || isUp != from > _ownIndex)
            from = _ownIndex;
        if (from == _ownIndex)
            return Arrive(style, style.Delay, celebrate: null);

        _rows.RemoveAt(_ownIndex);
        _rows.Insert(from, OwnRow!);
        for (var i = Math.Min(from, _ownIndex); i <= Math.Max(from, _ownIndex); i++)
            _rows[i].Place(At.Top, 0, -DepthOf(i)).ShowRank(i + 1);
        _isClimbing = true;
        _scroll.Share = ShareFor(from);
        Follow();
        return Swap(from, style, celebrate);
    }

    private IEnumerator<Wait> Swap(int from, ClimbStyle style, Action celebrate)
    {
        // it takes the drags, so that the list is not pulled away from under the climb
        var shield = new UiRect(this, "Shield") { Size = Size };
        shield.Add<TapArea>();
        shield.Add<DragArea>();
        yield return Wait.Seconds(style.Delay);

        var (own, way, isShort) = (OwnRow!, Math.Sign(_ownIndex - from), Math.Abs(_ownIndex - from) < LongClimb);
        var trail = new UiImage(own, "icons/rank-trail") { Size = new(RankRow.Width - 50, 70), IsOn = way < 0 }
            .From(At.Top).Place(At.Bottom, 0, 4);
        for (var at = from; at != _ownIndex; at += way)
        {
            var (next, other) = (at + way, _rows[at + way]);
            (_rows[at], _rows[next]) = (other, own);
            own.ShowRank(way > 0 ? at + 1 : Math.Max(next + 1, _entries[_ownIndex].Rank));
            other.ShowRank(_entries[at].Rank);
            own.MoveYTo(-DepthOf(next), EffectTime).SetEase(Ease.Linear);
            other.MoveYTo(-DepthOf(at), EffectTime).SetEase(Ease.Linear);
            _scroll.ScrollTo(ShareFor(next), EffectTime).SetEase(Ease.Linear);
            Host.Sound.Play(style.StepSound);
            if (isShort || at == from)
                own.ScaleTo(new Vector2(1.04f, 1.15f), EffectTime / 2);
            if (isShort || next == _ownIndex)
                own.After(EffectTime, () => own.ScaleTo(1, EffectTime / 2));
            yield return Wait.Seconds(isShort ? EffectTime + 0.1 : EffectTime);
        }

        trail.Destroy();
        shield.Destroy();
        own.ShowRank(_entries[_ownIndex].Rank);
        _isClimbing = false;
        Follow();
        Petals.Spark(own);
        yield return Wait.For(Arrive(style, 0, way < 0 && own.Rank <= 3 ? celebrate : null));
    }

    private IEnumerator<Wait> Arrive(ClimbStyle style, double delay, Action? celebrate)
    {
        yield return Wait.Seconds(celebrate is null ? delay : style.WinDelay);
        if ((celebrate is null ? style.EndSound : style.WinSound) is { } sound)
            Host.Sound.Play(sound);
        celebrate?.Invoke();
    }

    // of a row's middle below the list's top
    private float DepthOf(int index) => Edge + (index + 0.5f) * Step + (index >= _winners ? LineRoom : 0);

    private float ShareFor(int index) =>
        1 - Math.Clamp((DepthOf(index) - Size.Y / 2) / Math.Max(1, _content.Size.Y - Size.Y), 0, 1);

    private void Follow()
    {
        var middle = _content.Position.Y + Size.Y / 2;
        for (var i = 0; i < _rows.Count; i++)
            _rows[i].IsOn = Math.Abs(DepthOf(i) - middle) < Size.Y / 2 + 2 * Step;
        _pinned?.IsOn = !_isClimbing && Math.Abs(DepthOf(_ownIndex) - middle) > (Size.Y - RankRow.Height) / 2 + 12;
    }
}
