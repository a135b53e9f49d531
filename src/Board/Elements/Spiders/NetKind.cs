using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Spiders;

/// <summary>The nets that spiders leave. No level begins with one.</summary>
internal sealed class NetKind : ElementKind
{
    public static readonly Form Spun = new("net") { Seat = Seat.Cover };

    public override IReadOnlyList<Form> Forms { get; } = [Spun];

    public override Element Make(Origin origin) => new Net(origin);

    // its piece can't be tapped but belongs to the group beside it, which takes the net and leaves the piece
    private sealed class Net(Origin origin) : LayeredCover(origin)
    {
        private static readonly Traits Sticky = new(Fall.Stops, Hits.Member | Hits.Direct) { JoinsGroups = true };

        private static readonly ElementLook Threads = new("creatures/spider-net")
        {
            ShowsPiece = true,
            HitEffect = "bug_net_destroy",
            HitSounds = ["netTear"],
        };

        public override Traits Traits => Sticky;

        public override ElementLook Look => Threads;

        public override Figure MakeFigure() => new NetFigure(this);
    }

    private sealed class NetFigure(Net net) : Figure(net)
    {
        public override void OnAppeared()
        {
            base.OnAppeared();
            Show("bug_spider_net", null);
        }
    }
}
