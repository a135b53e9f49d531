using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Elements.Spiders;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Tests.Elements;

public sealed class SpiderTests
{
    [Fact]
    public void It_jumps_at_its_interval_leaves_nets_and_laughs_at_every_fourth_jump()
    {
        var level = TestLevel.Draw(
            "legend S spider\nset spiderBugMove 2\nset spiderSurprise 0\nset spiderSurpriseProb 100\n\n"
            + "H.Soooooo\n..ooooooo\n..ooooooo\n..ooooooo\n..ooooooo");
        var (spider, deeds) = (level.Cell(0, 2).Element!, new Deeds());
        level.Level.View = deeds;
        for (var move = 0; move < 8; move++)
        {
            var from = spider.Cell;
            level.Level.Changes.PutPiece(level.Cell(0, 0), PowerKind.VerticalRocket);
            level.Tap(0, 0);
            Assert.Equal(move % 2 == 1, from is { Cover.Form.Word: "net", Piece.IsPlain: true });
        }

        Assert.Equal([8], deeds.Laughs);
    }

    [Theory]
    [InlineData("H..S...", false)]
    [InlineData("H.oSo..", true)]
    public void No_net_is_left_where_it_would_keep_all_groups_from_itself(string head, bool isNetted)
    {
        var level = TestLevel.Draw(
            "legend S spider\nset spiderBugMove 1\nset spiderSurprise 0\nset spiderSurpriseProb 100\n\n"
            + $"{head}\n..ooooo\n..ooooo\n..ooooo");
        level.Tap(0, 0);
        Assert.Equal(isNetted, !level.Cell(0, 3).IsOpen);
    }

    [Fact]
    public void Nets_cover_powers_and_machines_too_but_no_ingredient()
    {
        var level = TestLevel.Draw(
            "legend S spider, M tin-machine, B bomb, I glass\nset spiderBugMove 1\nset spiderSurprise 1\n"
            + "set spiderSurpriseProb 100\n\nH.ooooooo\n..ooSMooo\n..ooBIooo\n..ooooooo\n..ooooooo");
        level.Tap(0, 0);
        Assert.Equal([(1, 4), (1, 5), (2, 4)], level.Level.Grid.UsableCells.Where(cell => !cell.IsOpen)
            .Select(cell => (cell.Row, cell.Column)));
    }

    [Theory]
    [InlineData("A.SS.o", false)]
    [InlineData("A.SS.oo", true)]
    public void None_jumps_unless_there_is_a_place_for_each(string board, bool jump)
    {
        var level = TestLevel.Draw($"legend S spider, A double-jelly + column-rocket\nset spiderBugMove 1\n\n{board}");
        Assert.True(level.Tap(0, 0));
        Assert.Equal(jump, level.Cell(0, 2).Element is not Spider && level.Cell(0, 3).Element is not Spider);
        Assert.Equal(jump, level.Cell(0, 5).Element is Spider);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_hits_in_two_moves_running_beat_it(bool hasRest)
    {
        var level = TestLevel.Draw("legend S spider\n\nooooo\nSoooo");
        var spider = level.Cell(1, 0).Element!;
        level.Clear((0, 0), (0, 1));
        if (hasRest)
            level.Clear((0, 3), (0, 4));
        level.Clear((0, 0), (0, 1));
        Assert.Equal(!hasRest, spider.IsGone);
    }

    [Theory]
    [InlineData("spider", false)]
    [InlineData("spider + jelly", true)]
    public void The_hammer_gets_at_it_only_over_jelly(string legend, bool isHit)
    {
        var level = TestLevel.Draw($"legend S {legend}\n\n11S");
        level.Strike(PanelPower.Hammer, 0, 2);
        Assert.Equal(isHit ? 1 : 2, level.Cell(0, 2).Element!.Layers);
    }

    [Fact]
    public void A_netted_piece_joins_a_group_and_stays_but_is_no_move_itself()
    {
        var level = TestLevel.Draw("\n11234H");
        var piece = level.Cell(0, 0).Piece;
        level.Level.Changes.Put(level.Cell(0, 0), NetKind.Spun);
        Assert.False(MatchIndicator.IsMove(level.Cell(0, 0)));

        level.Tap(0, 1);
        Assert.Equal((true, piece), (level.Cell(0, 0).IsOpen, level.Cell(0, 0).Piece));
    }

    [Theory]
    [InlineData("every 3", 3)]
    [InlineData("every 0 after 1", 2)]
    [InlineData("every 0", 0)]
    public void One_comes_from_outside_by_interval_or_when_none_is_there(string when, int move)
    {
        var level = TestLevel.Draw($"enters 1 spider {when}\n\nHJJ.ooo");
        var came = 0;
        for (var made = 1; made <= 6 && came == 0; made++)
        {
            level.Level.Changes.PutPiece(level.Cell(0, 0), PowerKind.VerticalRocket);
            level.Tap(0, 0);
            came = level.Level.Elements.Of<Spider>().Count * made;
        }

        Assert.Equal(move, came);
    }

    [Fact]
    public void A_bug_never_jumps()
    {
        var level = TestLevel.Draw("legend S spider\nset spiderBugMove 1\n\nooooooS\nooooooo");
        var bug = level.Level.Changes.Put(level.Cell(1, 3), SpiderKind.Bug);
        level.Clear((0, 0), (0, 1));
        Assert.Equal(level.Cell(1, 3), bug.Cell);
    }

    private sealed class Deeds : IBoardView
    {
        public List<int> Laughs { get; } = [];

        void IBoardView.ElementActed(Element element, int deed)
        {
            if (deed == (int)SpiderDeed.Laughs)
                Laughs.Add(element.Level.MovesMade);
        }
    }
}
