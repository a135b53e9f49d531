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
            hash.Add(cell.Jelly | (cell.IsOpen ? 1 << 8 : 0));
            hash.Add(cell.Piece is { } piece ? (int)piece.Colour | ((int)piece.Power << 8) : -1);
            hash.Add(Hits(cell, Direction.Right) | (Hits(cell, Direction.Down) << 8));
        }

        foreach (var element in level.Elements.All)
        {
            foreach (var letter in element.Form.Word)
                hash.Add(letter);
            hash.Add(element.Cell.Index | ((int)element.Colour << 8) | (element.Layers << 16));
            element.Hash(ref hash);
        }

        foreach (var crew in level.Elements.Crews)
            crew.Hash(ref hash);

        foreach (var goal in level.Goals.Counters)
            hash.Add(goal.Left);
        foreach (var order in level.Goals.OrderDetails)
            hash.Add(order.TotalCompletedCount | (order.TotalCount << 16));
        hash.Add(level.Score.LevelScore);
        hash.Add(level.MovesMade);
        hash.Add(level.MoveCount ?? -1);
        hash.Add((int)level.Host.Rules.State);
        hash.Add((int)(level.Host.Rules.State >> 32));
        return hash._value;
    }

    public void Add(int number) => _value = (_value ^ (uint)number) * 1099511628211;

    public void Add(bool flag) => Add(flag ? 1 : 0);

    private static int Hits(BlockManager cell, Direction side) => cell.Wire(side)?.HitsLeft ?? 0;
}
