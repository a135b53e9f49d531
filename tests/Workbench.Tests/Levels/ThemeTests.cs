using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches.Books;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Workbench.Growing.Design;
using Marrowbloom.Workbench.Growing.Painting;
using Marrowbloom.Workbench.Growing.Planning;
using Marrowbloom.Workbench.Judging;

namespace Marrowbloom.Workbench.Tests.Levels;

public sealed class ThemeTests
{
    private static readonly Designs Designs = new(Sources.Levels());

    private static readonly Theme[] Themes = [.. Designs.Themes.Values.OrderBy(theme => theme.Section)];

    [Fact]
    public void Each_section_from_the_fifth_has_a_face_of_its_own()
    {
        Assert.Equal(Enumerable.Range(5, LevelAims.Sections - 4), Themes.Select(theme => theme.Section));
        Assert.Distinct(Themes.Select(theme => theme.Name));
        Assert.Distinct(Themes.SelectMany(theme => theme.Pictures).Select(picture => picture.Name));
        Assert.All(Themes.Zip(Themes.Skip(1)), pair => Assert.Empty(Face(pair.First).Intersect(Face(pair.Second))));

        static string[] Face(Theme theme) => [theme.Lead, theme.Partner, .. theme.Also];
    }

    [Fact]
    public void The_pictures_of_a_theme_show_elements_that_are_known_and_can_meet_and_grow_up_to_the_showpiece() =>
        Assert.All(Themes, theme =>
        {
            var (lead, partner) = (Designs[theme.Lead], Designs[theme.Partner]);
            Assert.True(lead.Suits(partner), theme.Name);
            Assert.True(Math.Max(lead.From, partner.From) < theme.Section * LevelAims.SectionLevels, theme.Name);
            Assert.All(theme.Also, name => Assert.Contains(Designs.Outlines, outline => outline.Name == name));
            Assert.All(theme.Pictures,
                picture => Assert.True(picture.Marks.Count > 0 && picture.Trim.Count > 0, picture.Name));
            Assert.All(theme.Pictures.SkipLast(1),
                picture => Assert.True(picture.Cells.Count < theme.Pictures[^1].Cells.Count, picture.Name));
        });

    [Fact]
    public void No_two_neighbours_weave_their_figures_from_the_same_colours_and_no_pair_returns_too_often()
    {
        var pairs = Themes.Select(PairOf).ToList();
        Assert.All(pairs.Zip(pairs.Skip(1)), both => Assert.NotEqual(both.First, both.Second));
        Assert.All(pairs.CountBy(pair => pair),
            pair => Assert.True(5 * pair.Value <= pairs.Count, $"{pair.Key} in {pair.Value} sections"));

        static string PairOf(Theme theme) => string.Join(" and ", theme.Pictures
            .SelectMany(picture => picture.Figure.Select((_, i) => picture.Threads[i % 2])
                .Concat(picture.Pieces.Select(piece => Canvas.WordOf(piece.Letter)).Where(Colouring.All.Contains)))
            .CountBy(colour => colour).OrderByDescending(colour => colour.Value).Select(colour => colour.Key)
            .Take(2).Order(StringComparer.Ordinal));
    }

    [Fact]
    public void No_cell_of_an_outline_stands_alone_where_no_group_can_reach_it() =>
        Assert.All(Designs.Outlines.Concat(Themes.SelectMany(theme => theme.Pictures)),
            outline => Assert.All(outline.Cells, cell => Assert.True(
                outline.Cells.Any(other =>
                    Math.Abs(other.Row - cell.Row) + Math.Abs(other.Column - cell.Column) == 1), outline.Name)));

    [Fact]
    public void A_level_between_the_pictures_shows_a_plain_field_or_its_own_family_but_never_another_sections_thing()
    {
        var drawn = Sources.Levels().DrawnFiles.Select(LevelShelf.ReadDrawn)
            .ToDictionary(level => level.Number, level => level.Read());
        var families = Themes.SelectMany(theme => theme.Also).ToHashSet();
        var lastShown = new Dictionary<Outline, int>();
        foreach (var (aim, briefs) in new Schedule(Designs, drawn, seed: 1).Road())
        {
            Assert.NotEmpty(briefs);
            foreach (var outline in briefs.Select(brief => brief.Outline).Distinct())
            {
                var name = $"{outline.Name} on level {aim.Number}";
                Assert.True(aim.Number - lastShown.GetValueOrDefault(outline, -100) > RoadCheck.OutlineRests, name);
                lastShown[outline] = aim.Number;
                if (Designs.Themes.TryGetValue(LevelAims.SectionOf(aim.Number), out var theme)
                    && !theme.Pictures.Contains(outline) && !theme.Also.Contains(outline.Name))
                {
                    Assert.True(outline.Kind != Outline.Picture && !families.Contains(outline.Name), name);
                }
            }
        }
    }

    [Fact]
    public void A_letter_or_a_figure_is_painted_as_it_is_read_and_never_as_in_a_mirror()
    {
        var aim = LevelAims.OfMap(LevelAims.Sections * LevelAims.SectionLevels);
        var boards = (
            from theme in Themes
            from picture in theme.Pictures
            where picture.Name.Split(' ').Any(word => word is "letter" or "figure")
            from seed in Enumerable.Range(1, 8)
            let brief = Brief.Of(theme, picture, Designs)
            let draft = Painter.Paint(Designs, brief, aim, colours: 4, weight: 0.3, new RandomStream((ulong)seed))
            where draft is not null
            select (Picture: picture, Level: draft.Sketch(aim.Number).Read())).ToList();
        Assert.NotEmpty(boards);
        Assert.All(boards, board => Assert.True(board.Picture.IsShapeOf(board.Level), board.Picture.Name));
    }

    [Fact]
    public void A_picture_on_a_calmer_ground_keeps_its_shape_and_figure_and_loses_a_colour()
    {
        var aim = LevelAims.OfMap(LevelAims.Sections * LevelAims.SectionLevels);
        var boards = (
            from theme in Themes
            from picture in theme.Pictures
            let calmer = Brief.Of(theme, picture, Designs).Calmer
            where calmer is not null && picture.Pieces.All(piece => char.IsLetter(piece.Letter))
            let draft = Painter.Paint(Designs, calmer, aim, colours: 5, weight: 0.3, new RandomStream(1))
            where draft is not null
            select (Picture: picture, Draft: draft, Level: draft.Sketch(aim.Number).Read())).ToList();
        Assert.NotEmpty(boards);
        Assert.All(boards, board => Assert.True(
            board.Picture.IsShapeOf(board.Level) || board.Picture.Mirrored.IsShapeOf(board.Level), board.Picture.Name));
        Assert.All(boards, board => Assert.Equal(board.Picture.Threads[..3], board.Draft.Colours));
    }

    [Fact]
    public void A_picture_that_comes_back_with_others_shows_its_colours_as_far_as_they_are_in_play()
    {
        var aim = LevelAims.OfMap(LevelAims.Sections * LevelAims.SectionLevels - 1);
        var woven = Themes.SelectMany(theme => theme.Pictures).Where(picture => picture.Figure.Count > 20).ToList();
        Assert.NotEmpty(woven);
        Assert.All(woven, picture =>
        {
            var brief = new Brief(picture, Designs[Actor.Jelly], []);
            var level = Enumerable.Range(1, 20)
                .Select(seed => Painter.Paint(Designs, brief, aim, colours: 3, weight: 0.3, new((ulong)seed)))
                .First(draft => draft is not null)!.Sketch(aim.Number).Read();
            Assert.DoesNotContain(LevelCheck.Faults(level), fault => fault.Contains("colours and names"));
            var colours = level.Cells.Select(cell => $"{cell.Piece.Colour}".ToLowerInvariant()).ToList();
            Assert.All(picture.Threads.Take(2), thread => Assert.Contains(thread, colours));
        });
    }

    [Fact]
    public void An_outline_shows_the_colours_that_it_was_drawn_with()
    {
        var aim = LevelAims.OfMap(LevelAims.Sections * LevelAims.SectionLevels - 1);
        var coloured = Designs.Outlines.Where(outline => outline.Pieces.Count > 0).ToList();
        Assert.NotEmpty(coloured);
        Assert.All(coloured, outline =>
        {
            var brief = new Brief(outline, Designs[Actor.Jelly], []);
            var level = Enumerable.Range(1, 20)
                .Select(seed => Painter.Paint(Designs, brief, aim, colours: 5, weight: 0.3, new((ulong)seed)))
                .First(draft => draft is not null)!.Sketch(aim.Number).Read();
            Assert.Contains([outline, outline.Mirrored], seen => seen.Pieces.All(piece =>
                $"{level.Cells[piece.Cell.Row * level.Columns + piece.Cell.Column].Piece.Colour}".ToLowerInvariant()
                    == Canvas.WordOf(piece.Letter)));
        });
    }
}
