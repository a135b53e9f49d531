using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Board.View.Figures;

/// <summary>
/// What the board's view does for figures. Places are in cells from the board's middle; a "?" in a name stands for the
/// number that is given with it.
/// </summary>
internal interface IFigureStage
{
    /// <summary>Costs no memory after the first time, so it may be asked in every frame.</summary>
    Sprite? Picture(string name, int number = 0);

    void Play(string effect, Vector2 place, int number = 0, double delay = 0);

    /// <summary>Plays a sound, but only so often in a move, or else once until the board has settled.</summary>
    void Hear(string sound, int? most = null, double delay = 0);

    /// <summary>Lets a picture, or without one a light, fly in a bow.</summary>
    void Fly(Sprite? picture, Vector2 from, Vector2 to, double seconds, double delay = 0, Curve? curve = null);

    /// <summary>
    /// Lets a picture fly into a figure, wherever that moves meanwhile, and tells it by <see cref="Figure.OnReached"/>.
    /// </summary>
    void FlyInto(Figure figure, Sprite? picture, Vector2 from, Curve curve, double delay = 0);

    /// <summary>Lets a picture fly to a goal, which shows its new count at the landing.</summary>
    void FlyToGoal(Sprite? picture, Vector2 from, GoalKind goal, bool isPrecious = false);

    /// <summary>
    /// Brings a figure in front of all else, so that it can draw its own flight to a goal, which shows its new count
    /// after so many seconds.
    /// </summary>
    /// <returns>The goal's place; nothing where the display has no slot for it.</returns>
    Vector2? TakeOff(Figure figure, GoalKind goal, double seconds);

    /// <summary>Draws a figure over all else on the board from now on, for a farewell that leads across it.</summary>
    void Lift(Figure figure);

    /// <summary>
    /// Darkens the board for so long, or as long as another asks. Flights, effects and the given figure stay bright.
    /// </summary>
    void Dim(double seconds, Figure? bright = null);

    void Shake(float strength, double seconds);
}
