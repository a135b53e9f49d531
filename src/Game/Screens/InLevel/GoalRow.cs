using System.Globalization;
using System.Numerics;
using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Particles;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>The goals of the level, side by side or one below the other.</summary>
internal sealed class GoalRow : UiRect
{
    private const float Gap = 6;

    // one or two goals grow into a column, but their plates don't get lost in it
    private const float Tallest = 236;

    private readonly List<GoalCard> _cards = [];

    public GoalRow(GameObject parent, GamePlay level, EffectPlayer sparks, Vector2 room, bool isUpright)
        : base(parent)
    {
        Size = room;
        var goals = level.Goals.Shown().ToList();
        if (goals.Count == 0)
            return;
        var showsCounts = GoalSlot.FoeAmong(GoalSlot.Of(level.Document)) is null;
        var figures = goals.ConvertAll(goal => showsCounts ? FiguresOf(level.Goals, goal) : 0);
        if (isUpright)
            room.Y = Math.Min(room.Y, Tallest * goals.Count);
        var free = room - (isUpright ? new Vector2(Gap, Gap * goals.Count) : new(Gap * goals.Count, Gap));
        var shape = GoalShape.For(free, figures, isUpright);
        var row = shape.Row(figures, room.X);
        var height = room.Y / goals.Count;
        for (var i = 0; i < goals.Count; i++)
        {
            var cell = isUpright ? new Vector2(room.X, height) : new(row[i].Width, room.Y);
            _cards.Add(new GoalCard(
                this, level.Goals, goals[i], sparks, cell - new Vector2(Gap), shape,
                isUpright && goals.Count > 1 ? figures.Max() : 0)
            {
                Position = isUpright ? new(0, (room.Y - height) / 2 - i * height) : new(row[i].Middle, 0),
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

    // by what was asked for: a window that changes its size in mid-level builds the row anew, and it stays as it was.
    // Of some kinds more can come
    private static int FiguresOf(Goals goals, (GoalSlot Slot, OrderManager? Order) goal)
    {
        var left = goal.Order?.Left ?? goals.CounterOf(goal.Slot.Kind)?.Left ?? 0;
        return Math.Max(goal.Slot.Count, left).ToString(CultureInfo.InvariantCulture).Length;
    }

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
