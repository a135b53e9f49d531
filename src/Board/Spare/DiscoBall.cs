using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.Spare;

/// <summary>A mirror ball, one cell large, that swings and flashes every four to nine seconds.</summary>
internal sealed class DiscoBall : Ornament
{
    private const float DanceTime = 1.4f;

    public DiscoBall(GameObject parent)
        : base(parent) => Plan();

    /// <summary>When it last began to dance.</summary>
    public double Danced { get; private set; } = -DanceTime;

    protected override void Draw(Painter painter)
    {
        var share = Math.Min(1, (float)(Now - Danced) / DanceTime);
        var swell = MathF.Sin(share * MathF.PI);
        Part(painter, "blocks/disco-ball", turn: 14 * swell * MathF.Sin(share * 2 * MathF.Tau));
        for (var i = 0; i < 3 && share < 1; i++)
            Part(painter, "effects/spark", 0.32f * new Vector2(MathF.Cos(i * 2.1f + share * 3),
                MathF.Sin(i * 2.1f + share * 3)), 0.45f * swell);
    }

    private void Plan()
    {
        Timers.After(Host.Effects.Next(4, 10), () =>
        {
            Danced = Now;
            Plan();
        });
    }
}
