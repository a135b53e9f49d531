/*
 * Plays small levels with boosters taken along and checks when they are placed and what is paid.
 * The test class is itself the level's profile: the level reports a booster through NoteBooster,
 * which writes it to _paid, and the tests compare that list with the powers on the board.
 */
using Marrowbloom.Board.Boosters;
using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.Tests;

/// <summary>Boosters that the player takes along: each is placed once, and paid for when it is there.</summary>
public sealed class BoosterTests : ILevelProfile
{
    /// <summary>
    /// Payments in the order they were reported; a gift is marked as such, so that it can be told
    /// from a paid piece.
    /// </summary>
    private readonly List<string> _paid = [];

    [Fact]
    public void They_wait_unpaid_until_the_board_has_room()
    {
        var test = TestLevel.Open(
            "11c\n22c", profile: this, boosters: [new(BoostPower.Rainbow, IsUsed: true), new(BoostPower.Bomb, IsUsed: true)]);
        Assert.Empty(_paid);
        Assert.DoesNotContain(test.Level.Grid.Cells, cell => cell.HasPower);

        test.Tap(0, 0); // opens the cell beside it
        // The bomb is paid first although the rainbow was handed over first.
        Assert.Equal(["Bomb", "Rainbow"], _paid);
        Assert.Equal([PowerKind.Bomb, PowerKind.Rainbow], Powers(test));
    }

    [Fact]
    public void Gifts_cost_nothing_and_nothing_is_placed_twice()
    {
        var test = TestLevel.Open(
            TestLevel.Plain(4, 4), moves: 20, profile: this,
            boosters: [new(BoostPower.MovesPlus, IsUsed: true), new(BoostPower.Bomb, IsUsed: true, GetFreePowerCount: 2)]);
        // One bomb is paid and two come as gifts, which makes three powers; the extra moves lift
        // 20 to 23.
        Assert.Equal(["Bomb", "Bomb gift", "Bomb gift", "MovesPlus"], _paid);
        Assert.Equal((23, 3), (test.Level.MoveCount, Powers(test).Length));
        // Taps a group without a power, so that a further move passes and would show a second
        // placing as a fifth entry.
        var free = test.Level.Grid.Cells.First(cell => test.Level.Groups.GroupOf(cell).Count > 1 && !cell.HasPower);
        test.Tap(free.Place.Row, free.Place.Column);
        Assert.Equal(4, _paid.Count);
    }

    [Fact]
    public void They_wait_for_the_end_of_a_tutorial()
    {
        // Built by hand because Profile and IsTaught must be set before SetGamePlay starts the
        // level.
        var level = new GameObject(new GameHost().Root).Add(new GamePlay(
            TestLevel.Document("1144\n2255\n3366"), 1, [new(BoostPower.Bomb, IsUsed: true)])
        { Profile = this, IsTaught = true });
        level.SetGamePlay();
        level.Host.RunUntil(() => level.Input.IsOpen, 10);
        Assert.Empty(_paid);
        // Ending the tutorial is followed by a move here; the bomb is there when input opens
        // again.
        level.IsTaught = false;
        level.Input.Tap(new(0, 0));
        level.Host.RunUntil(() => level.Input.IsOpen, 10);
        Assert.Equal(["Bomb"], _paid);
    }

    [Fact]
    public void Without_plain_pieces_left_the_rest_stays_with_the_player()
    {
        TestLevel.Open(
            "11\n11\n12", profile: this,
            boosters: [new(BoostPower.Bomb, IsUsed: true, GetFreePowerCount: 5), new(BoostPower.Rainbow, IsUsed: true)]);
        // One paid bomb and five gifts fill the six cells, so the rainbow finds no place and is
        // not paid.
        Assert.Equal(6, _paid.Count);
        Assert.DoesNotContain("Rainbow", _paid);
    }

    void ILevelProfile.NoteBooster(BoostPower power, bool isGranted) => _paid.Add(isGranted ? $"{power} gift" : $"{power}");

    /// <summary>
    /// Sorted by power, so that the tests need not know which cells were chosen. A cell without a
    /// piece counts as None.
    /// </summary>
    private static PowerKind[] Powers(TestLevel test) =>
        [.. test.Level.Grid.Cells.Select(cell => cell.Piece?.Power ?? PowerKind.None).Where(power => power != PowerKind.None).Order()];
}
