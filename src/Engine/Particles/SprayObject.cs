/*
 * Draws a burst or an endless stream of particles without storing any of them. Draw works out the
 * age of each from the game clock and hands DrawOne a Dice seeded by the particle's number and
 * lap, so a particle keeps its life, path and look from frame to frame. Restart sets the start
 * time and seed behind all this.
 */
using System.Numerics;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Particles;

/// <summary>
/// Shows a <see cref="Spray"/>. Where a particle is follows from its number and the time alone, so nothing moves unless
/// somebody looks.
/// </summary>
public sealed class SprayObject : GameObject
{
    private readonly Spray _spray;
    private readonly Sprite?[] _sprites;
    private double _start;
    private uint _seed;

    public SprayObject(GameObject parent, Spray spray)
        : base(parent)
    {
        _spray = spray;
        IsScenery = spray.Loops;
        _sprites = [.. spray.Pictures.Select(Host.Assets.Sprite)];
        Restart();
    }

    /// <summary>Lets it burst again, by new chance.</summary>
    public void Restart()
    {
        _start = Host.Clock.Game + _spray.Delay;
        _seed = (uint)Host.Effects.NextBits();
    }

    protected internal override void Draw(Painter painter)
    {
        var time = (float)(Host.Clock.Game - _start);
        // A looping beat lasts at least the longest life, so a particle is gone before its number
        // starts again.
        var beat = Math.Max(_spray.Over, _spray.Loops ? _spray.Life.To : 0);
        for (var i = 0; i < _spray.Count; i++)
        {
            // Starts are spread evenly: with Over 2 and Count 4, particle 3 starts at 1.5. During
            // the delay all ages are negative.
            var age = time - _spray.Over * i / _spray.Count;
            if (age < 0)
                continue;
            // With those numbers and a beat of 2, time 4 gives particle 3 age 2.5: lap 1, age 0.5,
            // and seed offset 7 for new chances.
            var lap = _spray.Loops ? (int)(age / beat) : 0;
            DrawOne(painter, new Dice(_seed + (uint)(i + lap * _spray.Count)), age - lap * beat);
        }
    }

    private void DrawOne(Painter painter, Dice dice, float age)
    {
        // Each pick moves the state on for the next, so their order must be the same in every
        // frame or the particle would jump.
        var life = dice.Pick(_spray.Life);
        if (age >= life || _sprites[dice.Pick(_sprites.Length)] is not { } sprite)
            return;
        var (sin, cos) = MathF.SinCos(dice.Pick(_spray.Angle) * MathF.PI / 180);
        // Speed falling off as exp(-Drag * t), summed up to this age; zero drag would divide by
        // zero.
        var flight = _spray.Drag > 0 ? (1 - MathF.Exp(-_spray.Drag * age)) / _spray.Drag : age;
        var start = new Vector2(dice.Pick((-0.5f, 0.5f)), dice.Pick((-0.5f, 0.5f))) * _spray.Area;
        var place = start + new Vector2(cos, sin) * (dice.Pick(_spray.Speed) * flight)
            + _spray.Gravity * (age * age / 2);

        var done = age / life;
        var size = dice.Pick(_spray.Size) * float.Lerp(1, _spray.Growth, done);
        var turn = dice.Pick(_spray.Spin) * age;
        // FadesFrom 0.5 and done 0.75 give 0.5. FadesFrom 1 never divides, as done stays below 1.
        var alpha = done <= _spray.FadesFrom ? 1 : (1 - done) / (1 - _spray.FadesFrom);
        var shade = painter.Shade((_spray.Colour with { A = _spray.Colour.A * alpha }) * Tint, _spray.IsLight);
        painter.Turned(sprite, place, size / Math.Max(sprite.Size.X, sprite.Size.Y), turn, shade);
    }

    /// <summary>Chance that always falls the same way for one particle.</summary>
    private struct Dice(uint seed)
    {
        private uint _state = seed * 0x9E3779B9 + 0x7F4A7C15;

        public float Pick((float From, float To) range) => float.Lerp(range.From, range.To, Next());

        /// <summary>
        /// Next can round up to 1, which would lead one past the last index.
        /// </summary>
        public int Pick(int count) => Math.Min((int)(Next() * count), count - 1);

        private float Next()
        {
            // pcg
            _state = _state * 747796405 + 2891336453;
            var word = ((_state >> (int)((_state >> 28) + 4)) ^ _state) * 277803737;
            return ((word >> 22) ^ word) / (float)uint.MaxValue;
        }
    }
}
