using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Model;

/// <summary>What is left of a goal that counts layers or things on the board.</summary>
public sealed class GoalCounter
{
    internal GoalCounter(GoalKind kind, int total)
    {
        Kind = kind;
        Total = total;
        Left = Math.Max(0, total);
    }

    public GoalKind Kind { get; }

    public int Total { get; }

    /// <summary>Never below 0, also when the board holds more than was asked for.</summary>
    public int Left { get; internal set; }

    /// <summary>Ticked off when the board had settled; the level is won when every goal is.</summary>
    public bool IsMet { get; internal set; }
}
