using System.Numerics;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.HoneyBees;

/// <summary>The bee sleeps behind its sign until the first hit. At the end it rises over the dimmed board.</summary>
internal sealed class HoneyBeeFigure(HoneyBee bee) : Figure(bee)
{
    private const float Rise = 0.6f;

    private bool _isAwake;
    private double? _left;

    private Vector2 Top => Place + new Vector2(0, Rise);

    public override void OnHit(in Hit hit)
    {
        base.OnHit(hit);
        _isAwake = true;
    }

    public override void OnThrew(Throw thrown) => Stage.Fly(
        Stage.Picture(thrown.Picture!, (int)bee.Colour), Top, bee.Level.Grid.PlaceOf(thrown.To),
        thrown.Seconds, thrown.Delay, thrown.Curve);

    public override float OnLeft()
    {
        base.OnLeft();
        _left = Now;
        // the dusk has lifted when the jars appear
        Stage.Dim(HoneyBee.WholeTime - 0.3, this);
        Stage.Hear("bee_free", delay: 0.1);
        Stage.Hear("Bee_trail", delay: HoneyBee.RiseTime);
        Stage.Play("bee_blast_?", Top, (int)bee.Colour, HoneyBee.RiseTime);
        return (float)HoneyBee.RiseTime;
    }

    public override void Draw(Brush brush)
    {
        var risen = _left is { } left
            ? MathF.Sin((float)Math.Min(1, (Now - left) / HoneyBee.RiseTime) * MathF.PI / 2) : 0;
        var size = 1 + 0.5f * risen;
        var large = brush.Scaled(size);
        var place = new Vector2(0,
            Rise * risen / size + (_isAwake ? 0.03f : 0.01f) * MathF.Sin(Time * MathF.Tau / 1.2f));
        var beat = _isAwake ? 12 * MathF.Sin(Time * 6 * MathF.Tau) : 0;
        large.Part(Stage.Picture("creatures/bee-wing-back"), place, turn: beat);
        large.Part(Picture, place);
        large.Part(Stage.Picture("creatures/bee-wing"), place, turn: -beat);
        large.Part(Stage.Picture(_isAwake ? "creatures/bee-eyes" : "creatures/bee-eyes-shut"), place);
        large.Part(Stage.Picture("creatures/bee-mouth"), place);
        if (_left is not null)
            return;
        var pop = 1 + 0.2f * MathF.Sin(Math.Min(1, SinceHit / 0.3f) * MathF.PI);
        brush.Part(Stage.Picture("creatures/sign-?", (int)bee.Colour), scale: pop);
        brush.Number(Number!.Value, Look.NumberAt, 0.62f * pop);
    }
}
