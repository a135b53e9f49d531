using System.Globalization;
using System.Runtime.InteropServices;
using Marrowbloom.ContentBuilder.World;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Engine.Tests.Content;

public sealed class MapStepTests : IDisposable
{
    private const string Props = """
        <svg xmlns="http://www.w3.org/2000/svg"><defs>
          <linearGradient id="paints-green" data-line="#003300"><stop offset="0" stop-color="#00FF00"/></linearGradient>
          <linearGradient id="paints-pink" data-line="#330000"><stop offset="0" stop-color="#FF0000"/></linearGradient>
          <g id="trees-round" data-hue="green" data-foot="8"><rect x="-10" y="-60" width="20" height="60" fill="url(#paints-green)"/></g>
          <g id="plants-tuft"><rect x="-5" y="-6" width="10" height="6"/></g>
          <g id="ground-steps"><rect width="4" height="4"/></g>
          <g id="ground-bridge"><rect width="4" height="4"/></g>
          <g id="ground-stairs"><rect width="4" height="4"/></g>
          <g id="sky-bank"><rect width="4" height="4"/></g>
          <g id="sky-cloud"><rect width="4" height="4"/></g>
          <g id="things-bee"><rect width="4" height="4"/></g>
          <linearGradient id="paints-water" data-line="#4AA4D8"><stop offset="0" stop-color="#7FD4F6"/></linearGradient>
          <g id="air-flake"><rect width="4" height="4"/></g><g id="air-leaf"><rect width="4" height="4"/></g>
          <g id="air-petal"><rect width="4" height="4"/></g><g id="air-bit"><rect width="4" height="4"/></g>
          <g id="air-glow"><rect width="4" height="4"/></g>
          <g id="things-mill"><rect x="-5" y="-40" width="10" height="40"/><g id="things-sail" data-wheel="40"><rect x="-20" y="-42" width="40" height="4"/></g></g>
        </defs></svg>
        """;

    private const string Section = """
        ground #BCE788 #CFF29E #4F9636
        path #FFE9BE #B87C3C
        jam #F0688E
        plants plants-tuft
        groves trees-round/pink
        way 320,0 150,290 500,600 140,960* 500,1320 150,1670~ 490,2030 150,2390 500,2750* 230,3000 320,3200

        """;

    private readonly ContentBench _bench = new();

    public MapStepTests() => _bench.Write("art/world/props/all.svg", Props);

    public void Dispose() => _bench.Dispose();

    [Fact]
    public void A_section_tells_its_level_places_and_what_stands_where_from_back_to_front()
    {
        _bench.Write("art/world/sections/07-test.txt", Section + "trees-round 600 200 -.8 pink\ntrees-round 600 2900\ntrees-round 410 60\nthings-mill 600 1000 .5\n");
        Assert.Empty(_bench.Build(new MapStep()));

        var store = _bench.Open();
        var lines = store.Text("map/7")!.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line.Split(' ')).ToList();
        Assert.Equal(30, lines.Count(line => line[0] == "place"));
        Assert.Equal(["place", "309", "76", "1"], lines.First(line => line[0] == "place")); // the next one lies to its left

        var props = lines.Where(line => line[0] == "prop").ToList();
        Assert.Contains(props, line => line is ["prop", "props/trees-round-pink", "600", "200", "-0.8"]);
        Assert.Contains(props, line => line[1] == "props/plants-tuft"); // sown

        // a wheel is a picture of its own at its hub, in front of what it belongs to
        var sail = props.FindIndex(line => line is [_, "props/things-sail", "600", ..]);
        Assert.Equal(["prop", "props/things-mill", "600", "1000", "0.5"], props[sail - 1]);
        Assert.Equal(["prop", "props/things-sail", "600", "1020", "0.5"], props[sail]);
        Assert.Equal(store.Sprite("props/things-sail")!.Size / 2, store.Sprite("props/things-sail")!.Pivot);
        Assert.True(store.Sprite("props/things-mill")!.Size.X < 30);
        props.RemoveAll(line => line[1] == "props/things-sail");
        Assert.Equal(props.OrderByDescending(line => int.Parse(line[3], CultureInfo.InvariantCulture)), props);

        var tree = store.Sprite("props/trees-round-pink")!;
        Assert.Equal(tree.Offset.Y + tree.Extent.Y, tree.Pivot.Y, 1f); // stands on its foot
        for (var stretch = 1; stretch <= 8; stretch++)
        {
            Assert.Equal(new(656, 400), store.Sprite($"map/7-{stretch}")!.Size);
            Assert.Equal(new(384, 400), store.Sprite($"map/7-{stretch}-left")!.Size);
        }

    }

    [Fact]
    public void A_season_dresses_exchanges_and_snows_on_things_and_dyes_the_ground()
    {
        _bench.Write("art/world/sections/07-test.txt", Section + "trees-round 600 200\nthings-mill 600 1000\n");
        _bench.Write("art/world/seasons/2-cold.txt", """
            // a comment
            lawn #DFEBFA
            icing #F4F9FF #86A9D6
            path #F6CE9C #9A5E3A
            water #B4E2FA #74AEE0 #FFFFFF
            sky #8CC6F4 #D0E8FC #E8F3FE
            hills #DCEBFC #BCD6F4
            front #F2F8FF #A6C4EA
            snow 1
            paint green pink
            instead things-mill trees-round
            instead plants-tuft -
            """);
        Assert.Empty(_bench.Build(new MapStep()));

        var store = _bench.Open();
        var lines = store.Text("map/7-cold")!.Split('\n');
        Assert.Contains("prop props-cold/trees-round 600 1000 1", lines);
        Assert.DoesNotContain(lines, line => line.Contains("mill") || line.Contains("sail") || line.Contains("tuft"));
        Assert.Contains("dye #BCE788 #DFEBFA", lines);
        Assert.Contains("dye #FFE9BE #F6CE9C", lines);

        // snow on top, and below it the other paint
        var (tree, plain) = (store.Sprite("props-cold/trees-round")!, store.Sprite("props/trees-round")!);
        Assert.Equal((0xFF00FF00, 0xFFFFFFFF, 0xFF0000FF), (At(plain, .2f), At(tree, .12f), At(tree, .6f)));

        static uint At(Sprite sprite, float share)
        {
            var place = (sprite.Source.Y + (int)(sprite.Source.Height * share)) * sprite.Page.Width
                + sprite.Source.X + sprite.Source.Width / 2;
            return MemoryMarshal.Cast<byte, uint>(sprite.Page.LoadPixels())[place];
        }
    }

    [Theory]
    [InlineData("trees-oak 600 200", "(7): error CONTENT: there is no prop 'trees-oak'")]
    [InlineData("trees-round 600", "(7): error CONTENT: expected: prop x y scale hue")]
    [InlineData("trees-round 600 200 1 plaid", "(7): error CONTENT: there is no hue 'plaid'")]
    [InlineData("trees-round 309 76", "(7): error CONTENT: trees-round covers the button of level 1")]
    [InlineData("trees-round 600 1", "(7): error CONTENT: trees-round crosses the section's edge")]
    [InlineData("way 320,0 320,3000", "(7): error CONTENT: a way begins at 320,0 and ends at 320,3200")]
    [InlineData("jam #F068G", "(7): error CONTENT: '#F068G' is no colour")]
    [InlineData("floor ground-mown", "(7): error CONTENT: there is no pattern 'ground-mown'")]
    [InlineData("wall #FFF", "(7): error CONTENT: 'wall' is no setting of a section")]
    public void A_mistake_is_named_with_its_line(string line, string error)
    {
        _bench.Write("art/world/sections/07-test.txt", Section + line);
        Assert.Equal("art/world/sections/07-test.txt" + error, Assert.Single(_bench.Build(new MapStep())));
    }
}
