using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Bosses;

/// <summary>Looks over the upper edge of the board.</summary>
internal sealed class Boss(Origin origin) : Mark(origin, Looming)
{
    private static readonly ElementLook Looming = new() { Layer = FigureLayer.Front };

    public BossPlan Plan { get; } = origin.Level.Document.Plan<BossPlan>()!;

    /// <summary>The closes for which he is still dizzy; the last of them no longer holds him back.</summary>
    public int Dizziness { get; set; }

    public override void Hash(ref StateHash hash) => hash.Add(Dizziness);

    public void WindUp() => Act();

    /// <summary>A piece has flown into his face; that deed is its colour. No rule sends one yet.</summary>
    public void DestroyCollectBossCandy(PieceColour colour) => Act((int)colour);

    public override Figure MakeFigure() => new BossFigure(this);
}
