using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Spare;

/// <summary>A butterfly that glints every six seconds, until it is hidden for the first time.</summary>
internal sealed class Butterfly : Ornament
{
    private const double Beat = 6;
    private const float GlintTime = 1;

    public Butterfly(GameObject parent)
        : base(parent) => Timers.Run(HighLight());

    /// <summary>When it last began to glint.</summary>
    public double Glinted { get; private set; }

    protected override void Draw(Painter painter)
    {
        Part(painter, "blocks/butterfly", new(0, 0.03f * MathF.Sin((float)Now * 3)),
            turn: 4 * MathF.Sin((float)Now * 2));
        if ((float)(Now - Glinted) / GlintTime is < 1 and var share)
            Part(painter, "effects/spark", new(0.26f, 0.2f), 0.55f * MathF.Sin(share * MathF.PI), 120 * share);
    }

    // a task, so that hiding ends it
    private IEnumerator<Wait> HighLight()
    {
        while (true)
        {
            Glinted = Now;
            yield return Wait.Seconds(Beat);
        }
    }
}
