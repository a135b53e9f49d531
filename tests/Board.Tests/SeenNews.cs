using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Board.Tests;

/// <summary>Writes down what the level tells, with the time.</summary>
internal sealed class SeenNews : IBoardView
{
    private readonly List<string> _news = [];

    /// <summary>Orders whose pieces fly instead of arriving at once.</summary>
    public List<OrderManager> Flights { get; } = [];

    /// <summary>Cells whose piece was cleared, in order.</summary>
    public List<CellPlace> Cleared { get; } = [];

    /// <summary>Powers that went off, in order.</summary>
    public List<PowerKind> Fired { get; } = [];

    /// <summary>When lightning struck, in game seconds.</summary>
    public List<double> Strikes { get; } = [];

    /// <summary>Pieces that were dealt to another cell.</summary>
    public int Moved { get; private set; }

    public bool LetsFly { get; init; }

    public IEnumerable<string> Of(string word) => _news.Where(news => news.Contains(word));

    void IBoardView.TapRefused(BlockManager cell, double seconds) => _news.Add($"{cell} refuses");

    void IBoardView.PieceCleared(BoardPiece piece, BlockManager cell, bool isOneOfMany) => Cleared.Add(cell.Place);

    void IBoardView.PieceEntered(
        BoardPiece piece, BlockManager cell, BlockManager entry, int place, double seconds) => _news.Add($"new at {cell}");

    void IBoardView.PieceTeleported(BoardPiece piece, IReadOnlyList<BlockManager> way, bool isNew, double seconds) =>
        _news.Add($"{way[0]} to {way[^1]}");

    void IBoardView.MovesChanged(int left) => _news.Add($"{left} moves left");

    void IBoardView.BoardJolted() => _news.Add("jolt");

    void IBoardView.PowerFired(BoardPiece piece, BlockManager cell) => Fired.Add(piece.Power);

    void IBoardView.LightningStruck(BlockManager rainbow, BlockManager target) =>
        Strikes.Add(GameHost.Current.Clock.Game);

    void IBoardView.PieceMoved(BoardPiece piece, BlockManager to, double seconds) => Moved++;

    void IBoardView.GroupGathered(
        IReadOnlyList<BlockManager> group, BlockManager onto, PowerKind power, double seconds) =>
        _news.Add($"{group.Count} gather on {onto} for {seconds} s");

    bool IBoardView.PieceCollected(BoardPiece piece, BlockManager cell, OrderManager order)
    {
        if (LetsFly)
            Flights.Add(order);
        return LetsFly;
    }
}
