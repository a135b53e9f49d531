using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Model;

/// <summary>The level's score and the stars that it has earned. Every point passes through here.</summary>
public sealed class ScoreBoard
{
    private readonly GamePlay _level;

    internal ScoreBoard(GamePlay level, IReadOnlyList<int> starTarget)
    {
        _level = level;
        StarTarget = starTarget;
    }

    public int LevelScore { get; private set; }

    /// <summary>The scores for one, two and three stars.</summary>
    public IReadOnlyList<int> StarTarget { get; }

    /// <summary>The score at which the star bar is full: the third star sits at nine tenths.</summary>
    public int TotalStarTarget => (int)(StarTarget[2] / 0.9f);

    public int StarsInLevel { get; private set; }

    /// <summary>Adds points: floating up at a cell, or to the sum that the tap shows.</summary>
    internal void AddScore(int points, BlockManager? at = null, PieceColour colour = PieceColour.None)
    {
        LevelScore += points;
        CountStars();
        _level.View.Scored(points, at, colour);
    }

    /// <summary>Sets the score to what a skipped bonus would have made of it.</summary>
    internal void Replace(int score)
    {
        var added = score - LevelScore;
        LevelScore = score;
        CountStars();
        _level.View.Scored(added, null, PieceColour.None);
    }

    // stars once earned stay
    private void CountStars()
    {
        for (var stars = 3; stars > StarsInLevel; stars--)
        {
            if (LevelScore >= StarTarget[stars - 1])
                StarsInLevel = stars;
        }
    }
}
