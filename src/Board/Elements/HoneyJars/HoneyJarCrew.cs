using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.HoneyJars;

/// <summary>
/// Gives each piece that goes to the fullest jar of its colour, and lets the full ones burst together.
/// </summary>
internal sealed class HoneyJarCrew : LoadedCrew<HoneyJar>
{
    private readonly List<HoneyJar> _jars = [];

    public void Add(HoneyJar jar) => _jars.Add(jar);

    public override void PieceWent(BoardPiece piece, BlockManager cell)
    {
        if (Fullest(piece.Colour) is not { } jar)
            return;
        jar.Feed(cell);
        if (jar.Left == 0)
            Load(jar);
    }

    public override double Worth(BlockManager cell) =>
        cell.Piece is not { IsPlain: true } piece || Fullest(piece.Colour) is null ? 0
        : Level.Goals.Wants(HoneyJarKind.Order) ? 1.4 : 0.3;

    protected override IEnumerator<Wait> Fire(List<HoneyJar> loaded)
    {
        // the last pieces are still on their way in
        yield return Wait.Seconds(0.5);
        loaded.ForEach(jar => jar.Shake());
        yield return Wait.Seconds(0.2);
        var area = new List<BlockManager>();
        foreach (var jar in loaded)
        {
            _jars.Remove(jar);
            if (jar.IsGone)
                continue;
            // while it still stands, so that the jelly below it goes, too
            Level.Blasts.Square(jar.Cell, 1, area);
            jar.Burst();
        }

        yield return Wait.For(Level.Changes.Clear(area, HitSource.Area));
    }

    private HoneyJar? Fullest(PieceColour colour)
    {
        HoneyJar? fullest = null;
        foreach (var jar in _jars)
        {
            if (jar.Colour == colour && jar.IsHungry && (fullest is null || jar.Left < fullest.Left))
                fullest = jar;
        }

        return fullest;
    }
}
