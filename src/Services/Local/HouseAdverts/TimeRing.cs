using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Services.Local.HouseAdverts;

/// <summary>The seconds that a film still runs, in a ring that runs out.</summary>
internal sealed class TimeRing : UiImage
{
    public TimeRing(GameObject parent, double seconds, Func<double> left)
        : base(parent, "ui/round-plain")
    {
        Size = new(104, 110);
        _ = new Arc(this, () => (float)(left() / seconds)) { Position = new(0, 4) };
        var number = new UiText(this, "", Ink.Count) { Hugs = true, Position = new(0, 5) };
        var shown = -1;
        Add(new Watcher(() =>
        {
            if ((int)Math.Ceiling(left()) is var now && now != shown)
                number.Text = Numbers.Narrow(shown = now);
        }));
    }

    private sealed class Arc(GameObject parent, Func<float> share) : UiRect(parent, "Arc")
    {
        private const int Steps = 48;
        private const float Inner = 30;
        private const float Outer = 41;

        private static readonly Colour Green = Colour.Hex("#4FB52F");

        protected override void Draw(Painter painter)
        {
            var (page, white) = Host.Fonts.White;
            var (colour, step) = (painter.Shade(Green), MathF.Tau * share() / Steps);
            for (var i = 0; i < Steps; i++)
            {
                var (from, to) = (Way(i * step), Way((i + 1) * step));
                painter.Quad(
                    page,
                    new Vertex(from * Inner, white, colour),
                    new Vertex(from * Outer, white, colour),
                    new Vertex(to * Outer, white, colour),
                    new Vertex(to * Inner, white, colour));
            }
        }

        private static Vector2 Way(float radians) => new(-MathF.Sin(radians), MathF.Cos(radians));
    }
}
