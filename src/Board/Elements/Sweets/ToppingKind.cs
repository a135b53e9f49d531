using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Sweets;

/// <summary>
/// A cherry that rides on a plain piece. Where the level has the order that such cherries share with robots, a piece
/// that takes it into a power is lost to its colour's order and feeds the jars once more instead.
/// </summary>
internal sealed class ToppingKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } = [new("topping") { Seat = Seat.Rider }];

    public override Element Make(Origin origin) => new Topping(origin);

    private sealed class Topping(Origin origin) : Element(origin)
    {
        private static readonly Traits Riding = new(Fall.Falls, Hits.Member);
        private static readonly ElementLook Cherries = new("kitchen/cherries");

        public override Traits Traits => Riding;

        public override ElementLook Look => Cherries;

        public override void TakeHit(in Hit hit)
        {
            if (!Level.Goals.Wants(Robots.RobotKind.Order) || Level.Move.Tapped != Cell
                || !Level.Move.SelectedBlocks.Contains(Cell)
                || Level.Groups.GroupOf(Cell).Count < MatchIndicator.NoOfMatchStripe)
            {
                return;
            }

            Level.Goals.Raise(GoalKind.Pieces[(int)hit.Colour - 1]);
            for (var i = 0; i < Level.Elements.Crews.Count; i++)
                Level.Elements.Crews[i].PieceWent(Cell.Piece!, Cell);
        }

        public override Figure MakeFigure() => new ToppingFigure(this);
    }

    private sealed class ToppingFigure(Topping topping) : Figure(topping)
    {
        public override void Draw(Brush brush) => brush.Part(Picture, new(0.2f, 0), 0.5f);
    }
}
