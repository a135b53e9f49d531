namespace Marrowbloom.Board.Model;

/// <summary>
/// Sums up all that decides how a level goes on: equal hashes mean equal games. Replays are compared by it.
/// </summary>
internal struct StateHash()
{
    private ulong _value = 14695981039346656037;

    public static ulong Of(GamePlay level)
    {
        var hash = new StateHash();
        foreach (var cell in level.Grid.Cells)
        {
            hash.Add((int)cell.Cover | (cell.Layers << 8) | (cell.Jelly << 16));
            var piece = cell.Piece;
            hash.Add(piece is null ? -1 : (int)piece.Kind | ((int)piece.Colour << 8) | ((int)piece.Power << 16));
            hash.Add(Hits(cell, Direction.Right) | (Hits(cell, Direction.Down) << 8));
        }

        foreach (var goal in level.Goals.Counters)
            hash.Add(goal.Left);
        foreach (var order in level.Goals.OrderDetails)
            hash.Add(order.TotalCompletedCount);
        hash.Add(level.Score.LevelScore);
        hash.Add(level.MovesMade);
        hash.Add(level.MoveCount ?? -1);
        hash.Add((int)level.Host.Rules.State);
        hash.Add((int)(level.Host.Rules.State >> 32));
        return hash._value;
    }

    private static int Hits(BlockManager cell, Direction side) => cell.Wire(side)?.HitsLeft ?? 0;

    private void Add(int number) => _value = (_value ^ (uint)number) * 1099511628211;
}
