using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Sweets;

/// <summary>No hit harms it. It counts the lock sweets of its colour, and bursts after the last one.</summary>
internal sealed class SweetLock(Origin origin) : Element(origin)
{
    private static readonly Traits Shut = new(Fall.Falls, Hits.None);

    private static readonly ElementLook Barred = new("blocks/mold-sweet-?")
    {
        ActEffect = "sparkel",
        LeaveEffect = "lock_blast_?",
        LeaveSound = "CageBreak",
    };

    /// <summary>The sweets that it still wants.</summary>
    public int Left { get; private set; } = Math.Max(1, origin.Count ?? 1);

    public override Traits Traits => Shut;

    public override ElementLook Look => Barred;

    public override int? Number => Left;

    public void CountDown()
    {
        Left--;
        Act();
    }

    public override void Hash(ref StateHash hash) => hash.Add(Left);

    public override Figure MakeFigure() => new LockFigure(this);

    private sealed class LockFigure(SweetLock shut) : Figure(shut)
    {
        public override void Draw(Brush brush)
        {
            brush.Part(Picture, scale: 0.8f);
            brush.Part(Stage.Picture("board/cage"));
            brush.Left(Number!.Value);
        }
    }
}
