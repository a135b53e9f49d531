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
    private const float Step = 106;
    private const float WideStep = 132;

    private readonly List<GoalCard> _cards = [];

    public GoalRow(GameObject parent, GamePlay level, EffectPlayer sparks, bool isUpright)
        : base(parent)
    {
        var goals = level.Goals.Shown().ToList();
        var step = isUpright
            ? new Vector2(0, -Math.Min(WideStep, 312f / goals.Count))
            : new Vector2(Math.Min(Step, 328f / goals.Count), 0);
        var size = isUpright ? Math.Min(1.25f, step.Length() / 96) : Math.Min(1, step.Length() / 101);
        for (var i = 0; i < goals.Count; i++)
        {
            _cards.Add(new GoalCard(this, level.Goals, goals[i], sparks)
            {
                Position = step * (i - (goals.Count - 1) / 2f),
                Scale = new(size),
            });
        }

        // PERF: numbers reach over the next card; drawn card by card, each would cost two batches
        var showsCounts = GoalSlot.FoeAmong(GoalSlot.Of(level.Document)) is null;
        foreach (var card in _cards)
        {
            card.Front.IsOn = showsCounts;
            (card.Front.Position, card.Front.Scale) = (card.Position, card.Scale);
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
