using System.Numerics;
using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Particles;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>The goals of the level, side by side or one below the other.</summary>
internal sealed class GoalRow : UiRect
{
    private const float Gap = 8;
    private const float WidestInRow = 168;

    // one or two goals grow into the room, but don't get lost in it
    private static readonly Vector2 Largest = new(204, 186);

    private readonly List<GoalCard> _cards = [];

    public GoalRow(GameObject parent, GamePlay level, EffectPlayer sparks, Vector2 room, bool isUpright)
        : base(parent)
    {
        Size = room;
        var goals = level.Goals.Shown().ToList();
        var showsCounts = GoalSlot.FoeAmong(GoalSlot.Of(level.Document)) is null;
        var cell = isUpright
            ? Vector2.Min(Largest, new(room.X, room.Y / goals.Count))
            : new(Math.Min(WidestInRow, room.X / goals.Count), room.Y);
        var step = isUpright ? new Vector2(0, -cell.Y) : new Vector2(cell.X, 0);
        for (var i = 0; i < goals.Count; i++)
        {
            _cards.Add(new GoalCard(this, level.Goals, goals[i], sparks, cell - new Vector2(Gap), showsCounts)
            {
                Position = step * (i - (goals.Count - 1) / 2f),
            });
        }

        // PERF: numbers reach over the next card; drawn card by card, each would cost two batches
        foreach (var card in _cards)
        {
            card.Front.IsOn = showsCounts;
            card.Front.Position = card.Position;
            card.Front.SetSiblingIndex(int.MaxValue);
        }
    }

    /// <summary>How many are shown without their tick.</summary>
    public int Open
    {
        get
        {
            var open = 0;
            foreach (var card in _cards)
                open += card.IsMet ? 0 : 1;
            return open;
        }
    }

    public Vector2 PlaceOf(GoalKind kind) => Find(kind)?.WorldPosition ?? WorldPosition;

    public void Refresh()
    {
        foreach (var card in _cards)
            card.Refresh();
    }

    public void Receive(GoalKind kind) => Find(kind)?.Receive();

    // of several orders for one kind the first that is open is filled
    private GoalCard? Find(GoalKind kind)
    {
        GoalCard? found = null;
        foreach (var card in _cards)
        {
            if (card.Kind == kind && (found is null || found.IsMet))
                found = card;
        }

        return found;
    }
}
