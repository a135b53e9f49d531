namespace Marrowbloom.Board.Elements.Common;

/// <summary>Numbers that are used one after another, the last one for good.</summary>
internal sealed class Series(IReadOnlyList<int> numbers)
{
    private int _at;

    public int Current => numbers[_at];

    public int Take()
    {
        var number = Current;
        _at = Math.Min(_at + 1, numbers.Count - 1);
        return number;
    }

    /// <summary>
    /// Reads them as intervals: whether the current one is due at this move, and then it is used up. 0 never is.
    /// </summary>
    public bool ComesDue(int move)
    {
        if (Current == 0 || move % Current != 0)
            return false;
        Take();
        return true;
    }
}
