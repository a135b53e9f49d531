using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Boosters;

/// <summary>
/// Brings the chosen boosters into the level, each once: the player pays for one when it is there. While the board has
/// too few plain pieces they wait for the end of a later move.
/// </summary>
internal sealed class BoosterPlacement(GamePlay level, IEnumerable<PowerDetails> chosen)
{
    private const int LeastPieces = 5;
    private const double PowerTime = 0.75;

    // the bomb goes first, the moves last
    private readonly Queue<(BoostPower Power, bool IsGranted)> _waiting = new(
        chosen.OrderByDescending(booster => booster.Power).SelectMany(booster =>
            Enumerable.Repeat((booster.Power, false), booster.IsUsed ? 1 : 0)
                .Concat(Enumerable.Repeat((booster.Power, true), booster.GetFreePowerCount))));

    public bool AreWaiting => _waiting.Count > 0 || level.Gifts.Count + level.GiftsOfMoves.Count > 0;

    public IEnumerator<Wait> PlaceSelectedBoostPowers()
    {
        while (level.GiftsOfMoves.TryDequeue(out var moves))
            yield return Wait.For(moves);
        while (level.Grid.PlainCells.Count() >= LeastPieces && level.Gifts.TryDequeue(out var gift))
            yield return Wait.For(gift);
        var cells = level.Grid.PlainCells.ToList();
        if (cells.Count < LeastPieces)
            yield break;
        level.Host.Rules.Shuffle(cells);
        for (var next = 0; next < cells.Count && _waiting.TryDequeue(out var booster);)
        {
            if (booster.Power == BoostPower.MovesPlus && level.MoveCount is null)
                continue;
            level.Profile.NoteBooster(booster.Power, booster.IsGranted);
            if (booster.Power == BoostPower.MovesPlus)
            {
                yield return Wait.For(level.ExtraMoves.MoveIncrease(3));
                continue;
            }

            var cell = cells[next++];
            level.View.BoosterPlaced(cell);
            level.Powers.AddPowerEffectToCandy(
                cell, booster.Power == BoostPower.Bomb ? PowerKind.Bomb : PowerKind.Rainbow);
            yield return Wait.Seconds(PowerTime);
        }

        level.View.BadgesChanged();
    }
}
