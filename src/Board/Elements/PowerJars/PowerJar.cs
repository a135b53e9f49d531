/*
 * A jar that holds a power and breaks with one hit. TakeHit either puts the power on the jar's own
 * cell at once, or removes the jar and loads it into PowerJarCrew, so that Throw can send the
 * power to a plain piece. JarFigure draws the power between the back and the front of the glass.
 */
using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.PowerJars;

/// <summary>
/// Breaks with one hit and frees its power: on its own cell, or on any plain piece where the level says so.
/// </summary>
internal sealed class PowerJar(Origin origin, int power, bool throws) : Element(origin)
{
    private const double FlightTime = 0.55;

    private static readonly Traits Glass =
        new(Fall.Falls, Hits.AnyGroup | Hits.Direct) { CanBeTraded = true, CanBeCovered = true };

    private static readonly ElementLook Jar =
        new("blocks/power-jar-front") { LeaveEffect = "firefly_Shell_break", LeaveSound = "jarBreak" };

    public override Traits Traits => Glass;

    public override ElementLook Look => Jar;

    public override int BonusPoints => 500;

    /// <summary>
    /// A number that is none of the four powers is shown as extra moves.
    /// </summary>
    private string Inside => (PowerKind)power switch
    {
        PowerKind.VerticalRocket => "board/power-vrocket",
        PowerKind.HorizontalRocket => "board/power-hrocket",
        PowerKind.Bomb => "board/power-bomb",
        PowerKind.Rainbow => "board/power-rainbow",
        _ => "blocks/extra-moves-5",
    };

    public override void TakeHit(in Hit hit)
    {
        Level.Score.AddScore(hit.IsDirect ? 1000 : 500);
        // The power takes over the jar's cell here, so this way ends without a call to Remove.
        if (!throws)
        {
            Surprise.Put(Level, Cell, power, Colour);
            return;
        }

        Remove();
        Level.Crew<PowerJarCrew>().Load(this);
    }

    /// <summary>
    /// The test goes by number: Bomb and whatever is numbered above it give 6, so the number of a
    /// new power decides its worth.
    /// </summary>
    public override double Worth(in Hit hit) => power >= (int)PowerKind.Bomb ? 6 : 3.5;

    /// <summary>Sends its power to a plain piece; without one it is lost.</summary>
    public void Throw()
    {
        if (Level.Targets.Draw(Targets.IsPlain) is not { } target)
            return;
        // The target is drawn before a flight of 0.55 seconds, in which the board can change. So
        // the same test goes along as Suits, and the power is put on the cell that the callback
        // receives, not on the target drawn here.
        Level.Throws.Send(this, new(target, FlightTime, cell => Surprise.Put(Level, cell, power, Colour))
        {
            Picture = Inside,
            Suits = Targets.IsPlain,
        });
    }

    /// <summary>
    /// The power comes through the constructor and not from the form, so jars of the same form can
    /// differ in it.
    /// </summary>
    public override void Hash(ref StateHash hash) => hash.Add(power);

    public override Figure MakeFigure() => new JarFigure(this, hasColour: power == (int)PowerKind.Rainbow);

    private sealed class JarFigure(PowerJar jar, bool hasColour) : Figure(jar)
    {
        public override float OnLeft()
        {
            Stage.Hear("jarGeneratePower", delay: 0.15);
            return base.OnLeft();
        }

        public override void Draw(Brush brush)
        {
            var place = new Vector2(0, -0.09f + 0.02f * MathF.Sin(Time * 2.6f));
            brush.Part(Stage.Picture("blocks/power-jar-back"), alpha: 0.925f + 0.075f * MathF.Sin(Time * 3.9f));
            brush.Part(Stage.Picture(jar.Inside), place, 0.58f);
            // Drawn after the power and before the front, so that the coloured piece shows on the
            // rainbow but still behind the glass.
            if (hasColour)
                brush.Part(Stage.Picture("board/piece-?", (int)jar.Colour), place, 0.25f);
            brush.Part(Picture);
        }
    }
}
