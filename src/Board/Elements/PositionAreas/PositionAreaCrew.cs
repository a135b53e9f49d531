using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.PositionAreas;

/// <summary>Gives a power to a group that earns none by its size, if all its cells lie in areas.</summary>
internal sealed class PositionAreaCrew : Crew
{
    private const double UsualPowerWorth = 6;

    private CellSet _cells;

    /// <summary>Nothing: all four are alike.</summary>
    public WeightedList? Powers { get; set; }

    public void Add(IEnumerable<BlockManager> cells)
    {
        foreach (var cell in cells)
            _cells.Add(cell);
    }

    public override PowerKind PowerFor(IReadOnlyList<BlockManager> group, PowerKind earned) =>
        earned != PowerKind.None || !Holds(group) ? earned
            : (PowerKind)(Powers?.Pick(Level.Host.Rules) ?? Level.Host.Rules.Next(1, (int)PowerKind.Rainbow + 1));

    public override double Worth(IReadOnlyList<BlockManager> group) =>
        group.Count < MatchIndicator.NoOfMatchStripe && Holds(group) ? UsualPowerWorth : 0;

    private bool Holds(IReadOnlyList<BlockManager> group)
    {
        for (var i = 0; i < group.Count; i++)
        {
            if (!_cells.Contains(group[i]))
                return false;
        }

        return true;
    }
}
