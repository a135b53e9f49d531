/*
 * Paints a rectangle as two gradients that meet at a movable height. SetColor and SetMiddle only
 * change the colours and the height, at once or through a tween, and Draw reads them anew whenever
 * it is called. ColorMid belongs to both gradients, so they join without an edge.
 */
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>A plain area whose colour runs through three bands: top, middle and foot.</summary>
public sealed class HueShifter(GameObject parent) : UiRect(parent)
{
    private const double Least = 0.001;
    private const double Most = 0.99;

    private static readonly Dictionary<string, (string Dark, string Light)> Hues = new()
    {
        ["1"] = ("#000F32", "#0072AC"),
        ["2"] = ("#321500", "#B04500"),
        ["3"] = ("#1F0032", "#59009B"),
        ["4"] = ("#323100", "#9B7D00"),
        ["5"] = ("#0C2C00", "#0A8C00"),
        ["6"] = ("#450000", "#9D0000"),
        ["7"] = ("#32002D", "#9B0084"),
    };

    /// <summary>
    /// Set once and kept, so a repeated call with position 4 starts no second tween on ColorTop.
    /// </summary>
    private Tween? _cycle;

    public Colour ColorTop { get; private set; } = Colour.White;

    public Colour ColorMid { get; private set; } = Colour.White;

    public Colour ColorBot { get; private set; } = Colour.White;

    /// <summary>How high the middle band lies, as a share.</summary>
    public float Middle { get; private set; } = 0.5f;

    /// <param name="position">1: top and middle, 2: middle and foot, 3: the foot; 4 lets the top cycle.</param>
    /// <param name="colorId">A piece's colour, from "1"; any other is white.</param>
    public void SetColor(int position, string colorId)
    {
        var (dark, light) = Hues.GetValueOrDefault(colorId, ("#FFFFFF", "#FFFFFF"));
        // Positions 1 and 2 both write ColorMid, so the later call decides it: 1 with "1" and then
        // 2 with "2" leaves the middle at #321500.
        if (position == 1)
            (ColorTop, ColorMid) = (Colour.Hex(dark), Colour.Hex(light));
        else if (position == 2)
            (ColorMid, ColorBot) = (Colour.Hex(dark), Colour.Hex(light));
        else if (position == 3)
            ColorBot = Colour.Hex(light);
        else if (position == 4)
            _cycle ??= Count(Least, Most, 1, Cycle).SetLoops(-1, back: true);

        // The colour id plays no part here; a share of 0.5 gives the top (0.5, 0.5, 0.25).
        void Cycle(double share) => ColorTop = new((float)share, 1 - (float)share, (float)share / 2);
    }

    public void SetMiddle() => Count(Least, Most, 0.5, share => Middle = (float)share);

    protected override void Draw(Painter painter)
    {
        var (page, white) = Host.Fonts.White;
        var box = Box;
        // Middle counts from the foot: in a box from 0 to 200, a share of 0.25 puts the joint at
        // 50.
        var middle = float.Lerp(box.Least.Y, box.Most.Y, Middle);
        Band(box.Most.Y, ColorTop, middle, ColorMid);
        Band(middle, ColorMid, box.Least.Y, ColorBot);

        void Band(float top, Colour above, float foot, Colour below) => painter.Quad(
            page,
            new Vertex(new(box.Least.X, top), white, painter.Shade(above)),
            new Vertex(new(box.Most.X, top), white, painter.Shade(above)),
            new Vertex(new(box.Most.X, foot), white, painter.Shade(below)),
            new Vertex(new(box.Least.X, foot), white, painter.Shade(below)));
    }
}
