namespace Marrowbloom.Board.Documents;

/// <summary>A level can't be used; the message says why, in words that its author understands.</summary>
/// <param name="reason">What is wrong.</param>
/// <param name="line">The line of a level sketch, from 1; 0 where it has none.</param>
public sealed class LevelRefusedException(string reason, int line = 0) : Exception(reason)
{
    public int Line => line;
}
