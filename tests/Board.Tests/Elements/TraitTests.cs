using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Tests.Elements;

/// <summary>What the board does for any element, tried with one that has just the traits in question.</summary>
public sealed class TraitTests
{
    private static readonly Traits Member = new(Fall.Falls, Hits.Member) { JoinsGroups = true };

    [Theory]
    [InlineData(nameof(Fall.Falls), 2, false)]
    [InlineData(nameof(Fall.IsPassed), 1, false)]
    [InlineData(nameof(Fall.Stops), 1, true)]
    public void A_hole_is_filled_as_the_element_above_allows(string fall, int row, bool staysEmpty)
    {
        var level = TestLevel.Draw("oo\noo\n11");
        var element = Put(level, 1, 0, new(Enum.Parse<Fall>(fall), Hits.None));
        level.Clear((2, 0), (2, 1));
        Assert.Equal((row, staysEmpty), (element.Cell.Row, level.Cell(2, 0).Piece is null));
    }

    [Fact]
    public void A_body_falls_only_when_all_cells_below_it_are_free()
    {
        var level = TestLevel.Draw("ooo\nooo\noo1\noo1\nooo");
        for (var i = 0; i < 4; i++)
            level.Level.Changes.RemovePiece(level.Cell(i / 2, i % 2));
        var body = Put(level, 0, 0, new(Fall.AsBody, Hits.None), shape: Footprint.Box(2, 2));
        level.Clear((2, 0), (3, 0));
        Assert.Equal(0, body.Cell.Row);
        level.Clear((2, 1), (2, 2));
        Assert.Equal(1, body.Cell.Row);
        Assert.Equal([new CellPlace(3, 0)], level.Level.Grid.Cells.Where(cell => cell is { IsOpen: true, Piece: null })
            .Select(cell => cell.Place));
    }

    [Fact]
    public void A_member_counts_for_its_group_but_leaves_the_power_to_a_plain_piece()
    {
        var level = TestLevel.Draw("11111");
        var member = Put(level, 0, 0, Member with { CanBeTapped = true });
        level.Tap(0, 0);
        Assert.Equal([HitSource.Group], member.Taken);
        Assert.True(level.Cell(0, 0).Element == member && level.Cell(0, 1).HasPower);
    }

    [Fact]
    public void The_power_of_a_tapped_member_goes_to_the_lowest_plain_piece()
    {
        var level = TestLevel.Draw("1111\n2341");
        Put(level, 0, 0, Member with { CanBeTapped = true });
        level.Tap(0, 0);
        Assert.Equal(level.Cell(1, 3), Assert.Single(level.Level.Grid.Cells, cell => cell.HasPower));
    }

    [Theory]
    [InlineData(false, false, false)]
    [InlineData(true, false, true)]
    [InlineData(false, true, true)]
    public void Tap_and_test_for_a_shuffle_agree_on_what_a_move_is(bool canBeTapped, bool movesAlone, bool isMove)
    {
        var level = TestLevel.Draw("11");
        Put(level, 0, 0, Member with { CanBeTapped = canBeTapped, MovesAlone = movesAlone });
        Put(level, 0, 1, Member);
        Assert.Equal((isMove, isMove), (level.Level.Groups.HasMove(), level.Tap(0, 0)));
    }

    [Fact]
    public void Lines_end_and_corners_are_spared_where_an_element_says_so()
    {
        var level = TestLevel.Draw("ooo\noBo\nooo");
        var wall = new Traits(Fall.IsPassed, Hits.Direct) { EndsLines = true, ShieldsCorners = true };
        var (above, _, corner) = (Put(level, 0, 1, wall), Put(level, 1, 0, wall), Put(level, 0, 0, wall));
        level.Tap(1, 1);
        level.Strike(PanelPower.HorizontalRocket, 0, 2);
        Assert.Equal([HitSource.Area, HitSource.PanelRocket], above.Taken);
        Assert.Empty(corner.Taken);
    }

    [Fact]
    public void A_rider_leaves_its_piece_plain_and_goes_with_it()
    {
        var level = TestLevel.Draw("11o");
        var rider = Put(level, 0, 0, Member, Seat.Rider);
        level.Tap(0, 0);
        Assert.True(rider is { IsGone: true, Taken: [HitSource.Group] });
    }

    [Fact]
    public void Throws_take_different_cells_and_land_before_the_player_is_on()
    {
        var level = TestLevel.Draw("11oo");
        var (game, landed) = (level.Level, new List<BlockManager>());
        var thrower = Put(level, 0, 2, new(Fall.IsPassed, Hits.AnyGroup));
        thrower.Reacts = () =>
        {
            // the group's own cells are plain now, and filled anew by the landing
            foreach (var cell in game.Targets.Draw(Targets.IsPlain, 9))
                game.Throws.Send(thrower, new(cell, 5, landed.Add) { Suits = Targets.IsPlain });
        };
        level.Clear((0, 0), (0, 1));
        Assert.Equal([0, 1, 3], landed.Select(cell => cell.Column).Order());
    }

    private static Sample Put(
        TestLevel level, int row, int column, Traits traits, Seat seat = Seat.Piece, Footprint? shape = null) =>
        (Sample)level.Level.Changes.Put(
            level.Cell(row, column),
                new("sample") { Kind = new SampleKind(traits), Seat = seat, Shape = shape, Colour = PieceColour.Blue });

    private sealed class SampleKind(Traits traits) : ElementKind
    {
        public override IReadOnlyList<Form> Forms => [];

        public override Element Make(Origin origin) => new Sample(origin, traits);
    }

    private sealed class Sample(Origin origin, Traits traits) : Element(origin)
    {
        public List<HitSource> Taken { get; } = [];

        public Action? Reacts { get; set; }

        public override Traits Traits => traits;

        public override ElementLook Look { get; } = new();

        public override void TakeHit(in Hit hit)
        {
            Taken.Add(hit.Source);
            Reacts?.Invoke();
        }
    }
}
