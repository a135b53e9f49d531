using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;

namespace Marrowbloom.Board.Elements.Bosses;

/// <summary>What a level says about its boss.</summary>
/// <param name="BossNo">Which of the three.</param>
/// <param name="Health">The hits that he would take.</param>
/// <param name="AttackInterval">Moves from one turn of his to the next; 0: he takes none.</param>
/// <param name="Colours">The colours that are shown beside him.</param>
/// <param name="Attacks">His attacks, as <see cref="BossAttacks"/> numbers them.</param>
/// <param name="CellsHit">How many cells the second and third boss attack at once.</param>
internal sealed record BossPlan(
    int BossNo, int Health, int AttackInterval, PieceColour[] Colours, WeightedList? Attacks, int CellsHit);
