using Marrowbloom.Board.Model;
using Marrowbloom.Board.Moves;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Sweets;

/// <summary>Is played like a plain piece, but counts for no colour: its <see cref="Filling"/> acts instead.</summary>
internal sealed class Sweet(Origin origin) : Element(origin)
{
    private const int ExtraMove = 5;
    private const int MineOrder = 23;

    private static readonly Traits Loose = new(Fall.Falls, Hits.Member | Hits.Direct)
    {
        JoinsGroups = true,
        CanBeTapped = true,
        CanBeSwapped = true,
    };

    private static readonly Traits Melting = Loose with { TakesPlusOne = true };
    private static readonly ElementLook Filled =
        new("blocks/mold-sweet-?") { Idle = Idle.Breathe, LeaveEffect = "sweet_splash_?" };
    private static readonly ElementLook Bonus = Filled with { LeaveSound = "ThreeMoveIncreaseSound" };

    public override Traits Traits => Inside == Filling.Solvent ? Melting : Loose;

    public override ElementLook Look => Inside == Filling.ExtraMoves ? Bonus : Filled;

    private Filling Inside => (Filling)Form.Variant;

    public override void TakeHit(in Hit hit)
    {
        switch (Inside)
        {
            case Filling.Piece or Filling.Burst:
                Level.Destruction.Begin(Melt());
                return;
            case Filling.Berry when Level.Goals.Wants(GrapesJars.GrapesJarKind.Order):
                Level.Destruction.Begin(Ripen());
                return;
            case Filling.ExtraMoves when !Level.AskedOnce:
                Level.ExtraMoves.Add(ExtraMove);
                break;
            case Filling.Lock:
                Level.Goals.Count(Catalogue.FindOrder(MineOrder)!);
                Level.Crew<LockCrew>().Unlock(Colour);
                break;
            case Filling.Solvent when Cell.Jelly > 0:
                Jelly.JellyRule.Hit(Level, Cell, hit);
                break;
        }

        Remove();
    }

    public override double Worth(in Hit hit) => Inside == Filling.ExtraMoves ? 5 * GoalStep : 1;

    public override Figure MakeFigure() => Inside == Filling.ExtraMoves ? new BonusFigure(this) : new Figure(this);

    private IEnumerator<Wait> Melt()
    {
        yield return Wait.Seconds(0.25);
        if (IsGone)
            yield break;
        Level.Changes.PutPiece(Cell, colour: Colour).TakenIn = null;
        var reached = new List<BlockManager>();
        if (Inside == Filling.Burst)
            Level.Blasts.Square(Cell, 1, reached);
        else
            Blasts.Single(Cell, reached);
        foreach (var cell in reached)
            Level.Destruction.DestroyThisCandy(cell, default);
    }

    private IEnumerator<Wait> Ripen()
    {
        Level.Goals.Collect(GrapesJars.GrapesJarKind.Order, this);
        yield return Wait.Seconds(0.5);
        Remove();
    }

    private sealed class BonusFigure(Sweet sweet) : Figure(sweet)
    {
        public override void Draw(Brush brush)
        {
            base.Draw(brush);
            brush.Part(Stage.Picture("blocks/extra-moves-5"), new(0.2f, -0.16f), 0.6f);
        }
    }
}
