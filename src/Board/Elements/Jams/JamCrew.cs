using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Jams;

/// <summary>
/// Scores the jam that went in a turn. When none went and no machine was hit, one more cell turns into jam.
/// </summary>
internal sealed class JamCrew : Crew
{
    private readonly List<Element> _sources = [];
    private readonly List<BlockManager> _free = [];

    public override bool CallsForForesight => true;

    public IEnumerator<Wait>? CheckForSpreadJam()
    {
        var (cleared, isHeldBack, hits) = (0, false, Level.Turn.Hit);
        for (var i = 0; i < hits.Count; i++)
        {
            cleared += hits[i] is Jam ? 1 : 0;
            isHeldBack |= hits[i] is Jam or LicoriceMachine;
        }

        if (cleared > 0)
            Level.Score.AddScore(cleared == 1 ? 250 : 300 * cleared);
        return isHeldBack ? null : SpreadFrom<LicoriceMachine>(0.6) ?? SpreadFrom<Jam>(0.3);
    }

    private IEnumerator<Wait>? SpreadFrom<T>(double seconds)
    {
        _sources.Clear();
        foreach (var element in Level.Elements.All)
        {
            if (element is T && FreeBeside(element).Count > 0)
                _sources.Add(element);
        }

        if (_sources.Count == 0)
            return null;
        var source = Level.Host.Rules.Pick(_sources);
        return Spread(source, Level.Host.Rules.Pick(FreeBeside(source)), seconds);
    }

    // wires don't hold it up
    private List<BlockManager> FreeBeside(Element source)
    {
        _free.Clear();
        foreach (var side in BlockManager.SpreadOrder)
        {
            if (source.Cell[side] is { IsOpen: true, Jelly: < 2, Piece: null or { IsPlain: true } } cell
                && Level.Targets.StaysInReach(cell))
            {
                _free.Add(cell);
            }
        }

        return _free;
    }

    private IEnumerator<Wait> Spread(Element source, BlockManager to, double seconds)
    {
        Level.Throws.Send(source, new Throw(to, seconds, Land)
        {
            Picture = "blocks/jam-drop",
            LandEffect = "cloud_spread_start",
            LandSound = "cloud_spread_Sound",
        });
        yield return Wait.Seconds(seconds + 0.4);
    }

    private void Land(BlockManager cell)
    {
        Level.Changes.RemovePiece(cell);
        Level.Changes.Put(cell, JamKind.Puddle);
        Level.Goals.Raise(JamKind.Order);
    }
}
