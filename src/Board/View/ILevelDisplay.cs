using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Moves;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.View;

/// <summary>
/// What stands around the board: moves, goals, stars and powers. It reads the level and hears when to look again.
/// </summary>
public interface ILevelDisplay
{
    /// <summary>Lies in front of everything of the level. Things fly here from the board to the display.</summary>
    GameObject Front { get; }

    /// <summary>Where the moves are counted, in the world.</summary>
    Vector2 MovesPlace { get; }

    /// <summary>The picture of a goal, in the world.</summary>
    Vector2 GoalPlace(GoalKind kind);

    void ShowMoves(int left);

    /// <summary>The counter sparkles while the bonus empties it.</summary>
    void LightMoves();

    void ShowGoals();

    void ShowScore();

    /// <summary>Something has landed on a goal's picture.</summary>
    void Receive(GoalKind kind);

    /// <summary>A power of the panel was armed, used or taken back.</summary>
    void ShowPowers();

    /// <summary>The player is on: a power may catch the eye.</summary>
    void HintPower();

    void OfferPower(PanelPower power);

    /// <summary>Powers go off together.</summary>
    void ShowCombination();

    /// <summary>Powers went off together some moves after the last praise.</summary>
    void Praise(Combination combination);

    /// <summary>Extra moves show themselves and reach the counter after so many seconds.</summary>
    void FlyInMoves(int moves, double seconds);

    /// <summary>The level is won: nothing can be pressed any more.</summary>
    void BeginBonus();

    /// <summary>The moves that are left are about to become powers.</summary>
    void AnnounceBonus();

    /// <summary>All powers have gone off, or the player did not want to see it: fireworks.</summary>
    void EndBonus();

    void ShowVictory();

    void RefuseShuffle();
}
