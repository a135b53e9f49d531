using System.Numerics;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Board.Model;
using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Board.View;

/// <summary>What stands around the board: moves, goals, stars and powers. It reads the level and hears when to look again.</summary>
internal interface ILevelDisplay
{
    /// <summary>Lies in front of everything of the level. Things fly here from the board to the display.</summary>
    GameObject Front { get; }

    /// <summary>Where the moves are counted, in the world.</summary>
    Vector2 MovesPlace { get; }

    /// <summary>The picture of a goal, in the world.</summary>
    Vector2 GoalPlace(GoalKind kind, OrderManager? order);

    void ShowMoves(int left);

    void ShowGoals();

    void ShowScore();

    /// <summary>Something has landed on a goal's picture.</summary>
    void Receive(GoalKind kind, OrderManager? order);

    /// <summary>A power of the panel was armed, used or taken back.</summary>
    void ShowPowers();

    void OfferPower(PanelPower power);

    void RefuseShuffle();
}
