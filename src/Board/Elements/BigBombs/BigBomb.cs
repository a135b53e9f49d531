using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.BigBombs;

/// <summary>
/// Loses four panels, bursts at the fifth hit, and turns as many pieces into bombs as it is cells wide.
/// </summary>
/// <param name="origin">Where it comes from.</param>
/// <param name="columns">Where it looks for those pieces first.</param>
internal sealed class BigBomb(Origin origin, int[] columns) : BigObject(origin)
{
    private static readonly Traits Lying = new(Fall.IsPassed, Hits.AnyGroup | Hits.Direct);

    private static readonly ElementLook Shell = new()
    {
        HitEffect = "big_bomb_piece",
        HitSounds = ["Bomb_Blast_Sound", "pumpkin_splat_Sound"],
        LeaveEffect = "big_bomb_blast",
        LeaveSound = "Pumpkin_Dish_Break",
    };

    public override Traits Traits => Lying;

    public override ElementLook Look => Shell;

    public override void TakeHit(in Hit hit)
    {
        Level.Score.AddScore(hit.FromMove ? 500 : 700);
        if (!LoseLayer(this))
            return;
        Level.Score.AddScore(5000);
        Count();
    }

    public override double Worth(in Hit hit) => base.Worth(hit) + 2;

    public override IEnumerator<Wait> Leave()
    {
        yield return Wait.Seconds(0.2);
        Remove();
        var targets = Level.Targets.Draw(cell => Targets.IsPlain(cell) && columns.Contains(cell.Column), Shape.Columns);
        targets.AddRange(Level.Targets.Draw(Targets.IsPlain, Shape.Columns - targets.Count));
        foreach (var target in targets)
        {
            Level.Throws.Send(this, new Throw(target, 1, MakeBomb)
            {
                Picture = "board/power-bomb",
                Curve = View.Curves.SlerpTrophyTrailFixed,
                LandSound = "Rocket_Bomb_Power_Single",
                Suits = Targets.IsPlain,
            });
        }
    }

    public override Figure MakeFigure() => new BigBombFigure(this);

    private void MakeBomb(BlockManager cell) => Level.Powers.AddPowerEffectToCandy(cell, PowerKind.Bomb);
}
