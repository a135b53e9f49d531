using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Board.View.Figures;

/// <summary>
/// What is seen and heard of one element. It is told each moment when the player should see it, a little after the
/// rules, and draws what it noted then. This one follows the element's <see cref="ElementLook"/>; a figure of parts
/// overrides <see cref="Draw"/>. Falls, wobbles and the pop at its end are done for it. No rule waits for a figure.
/// </summary>
internal class Figure(Element element)
{
    private const double Never = -1000;

    private double _hit = Never;
    private double _acted = Never;

    public Element Element => element;

    public IFigureStage Stage { get; set; } = null!;

    /// <summary>What carries it over the board.</summary>
    public PieceObject Holder { get; set; } = null!;

    /// <summary>Its middle when it rests, in cells from the board's.</summary>
    public Vector2 Place => element.Level.Grid.PlaceOf(element.Cell)
        + new Vector2((element.Shape.Columns - 1) / 2f - element.Shape.Cells[0].Column, (1 - element.Shape.Rows) / 2f);

    /// <summary>Beside the nearer upper corner of the board, where those set out who fly in from there.</summary>
    protected Vector2 Corner
    {
        get
        {
            var grid = element.Level.Grid;
            var side = element.Cell.Column < grid.Columns / 2 ? -1 : 1;
            return new(side * (grid.Columns / 2f + 2), grid.Rows / 2f - 1);
        }
    }

    protected ElementLook Look => element.Look;

    /// <summary>The look's picture for the layers and the colour that were last seen.</summary>
    protected Sprite? Picture { get; private set; }

    protected int Layers { get; private set; }

    protected int? Number { get; private set; }

    protected double Now => element.Level.Host.Clock.Game;

    /// <summary>Seconds since it was last hit; very many before the first time.</summary>
    protected float SinceHit => (float)(Now - _hit);

    protected float SinceAct => (float)(Now - _acted);

    /// <summary>Seconds on a clock of its own for idle motions, so that neighbours don't move in step.</summary>
    protected float Time => (float)(Now % 3600) + Phase;

    private float Phase { get; } = element.Cell.Index * 0.37f;

    /// <summary>Notes the element's state. Runs at its start and before each moment.</summary>
    public virtual void Refresh()
    {
        (Layers, Number) = (element.Layers, element.Number);
        var pictures = Look.Pictures;
        Picture = pictures.Count == 0 ? null
            : Stage.Picture(pictures[Math.Clamp(Layers, 1, pictures.Count) - 1], (int)element.Colour);
    }

    /// <summary>Another element has made it.</summary>
    public virtual void OnAppeared() => Holder.Make(Gesture.Appear);

    public virtual void OnHit(in Hit hit)
    {
        _hit = Now;
        Holder.Make(Gesture.Wobble, 1f / Math.Max(element.Shape.Rows, element.Shape.Columns));
        var sounds = Look.HitSounds;
        Show(Look.HitEffect, sounds.Count == 0 ? null : sounds[Math.Clamp(Layers, 0, sounds.Count - 1)]);
    }

    public virtual void OnActed(int deed)
    {
        _acted = Now;
        Show(Look.ActEffect, Look.ActSound);
    }

    public virtual void OnThrew(Throw thrown) => Stage.Fly(
        thrown.Picture is null ? null : Stage.Picture(thrown.Picture, (int)element.Colour),
        thrown.From is null ? Place : element.Level.Grid.PlaceOf(thrown.From),
        element.Level.Grid.PlaceOf(thrown.To), thrown.Seconds, thrown.Delay, thrown.Curve);

    /// <summary>Its fall has ended.</summary>
    public virtual void OnLanded()
    {
    }

    /// <summary>A tapped group goes beside it, whether that hits it or not.</summary>
    public virtual void OnStirred()
    {
    }

    /// <summary>Something has landed that was sent by <see cref="IFigureStage.FlyInto"/>.</summary>
    public virtual void OnReached()
    {
    }

    /// <summary>
    /// It has counted for a goal. Something must fly there through <see cref="IFigureStage.FlyToGoal"/>.
    /// </summary>
    public virtual void OnCollected(GoalKind goal)
    {
        var picture = Look.FlightPicture is { } other ? Stage.Picture(other, (int)element.Colour) : Picture;
        Stage.FlyToGoal(picture, Place, goal, Look.IsPrecious);
        if (Look.FlightSound is { } sound)
            Stage.Hear(
                sound, Look.IsPrecious ? int.MaxValue : Look.MostHeard, Look.IsPrecious ? FlightLayer.HopTime : 0);
        Holder.IsHidden |= element.IsGone && Look.FlightPicture is null;
    }

    /// <summary>It has left the board.</summary>
    /// <returns>Seconds for which it goes on drawing its own farewell; 0: it pops.</returns>
    public virtual float OnLeft()
    {
        Show(Look.LeaveEffect, Look.LeaveSound);
        return 0;
    }

    public virtual void Draw(Brush brush)
    {
        switch (Look.Idle)
        {
            case Idle.Sway: brush.Part(Picture, turn: 4 * MathF.Sin(Time * 3)); break;
            case Idle.Breathe: brush.Part(Picture, scale: 1 + 0.02f * MathF.Sin(Time * 2.4f)); break;
            case Idle.Throb: brush.Part(Picture, scale: 1.03f + 0.03f * MathF.Sin(Time * 2 * MathF.Tau)); break;
            case Idle.Hover: brush.Part(Picture, new(0, 0.03f * MathF.Sin(Time * 3))); break;
            default: brush.Part(Picture); break;
        }

        if (Number is { } number)
            brush.Number(number, Look.NumberAt);
    }

    /// <summary>Plays an effect in its middle and a sound, as far as they are named.</summary>
    protected void Show(string? effect, string? sound)
    {
        if (effect is not null)
            Stage.Play(effect, Place, (int)element.Colour);
        if (sound is not null)
            Stage.Hear(sound, Look.MostHeard);
    }
}
