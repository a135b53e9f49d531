using System.Text;
using Marrowbloom.ContentBuilder.Art;
using SkiaSharp;
using static System.FormattableString;

namespace Marrowbloom.ContentBuilder.World;

/// <summary>
/// What the game learns of a section in a season: <c>place x y side</c>, a level's button and the side where the
/// player's frame has room; <c>prop name x y scale</c>, from back to front by the foot of the prop, its pivot;
/// <c>lawn colour</c>; <c>dye from to</c>, a colour of the ground that the season exchanges. y counts upwards from the
/// section's foot.
/// </summary>
internal sealed class SectionPlan
{
    private const int Stretches = 8;

    // around the middle of a card, with y downwards; a screen shows it at this scale
    private const float CardScale = 1.6875f;
    private const float CardSnow = 7;
    private static readonly SKRect CardView = new(20, -104, 250, 40);

    // the foot and the height of each thing on a card
    private static readonly (SKPoint Foot, float Height)[] Stands =
        [(new(130, 22), 114), (new(200, 8), 72), (new(52, 34), 46)];

    private readonly Section _section;
    private readonly Season? _season;
    private readonly Stock _stock;

    public SectionPlan(Section section, Season? season, Stock stock)
    {
        (_section, _season, _stock) = (section, season, stock);
        var standing = section.Things.Where(thing => !thing.LiesFlat).OrderByDescending(thing => thing.Y);
        Props = [.. standing.SelectMany(Stand)];
    }

    /// <summary>A picture on the season's page, and its place.</summary>
    public IReadOnlyList<(string Name, float X, float Y, float Scale)> Props { get; }

    /// <summary>The page of all that stands on the map in a season, and the folder of its pictures.</summary>
    public static string PageOf(Season? season) => season is null ? "props" : "props-" + season.Name;

    public static string CardsOf(Season? season) => season is null ? "cards" : "cards-" + season.Name;

    public bool HasCard => _section.Card.Length > 0;

    /// <summary>What tells the section in the list, in this season.</summary>
    public Picture Card()
    {
        var drawing = new StringBuilder();
        foreach (var (thing, (foot, height)) in _section.Card.Zip(Stands).Reverse())
        {
            var other = _season?.InsteadOf(thing, 0) ?? thing;
            var prop = other.Split('/') is [var name, var hue] ? _stock.Dyed(name, hue) : other;
            var box = _stock.Box(prop);
            var scale = height / Math.Max(box.Height, box.Width / 1.1f);
            drawing.Append(_stock.Use(_stock.Dressed(prop, _season), foot.X, foot.Y, scale));
            if (_season?.LampOf(prop) is var (up, light))
                drawing.Append(_stock.Use("air-lamp", foot.X, foot.Y - up * scale, light * scale));
        }

        var (svg, size) = (_stock.Compose(drawing.ToString(), CardView), CardView.Size);
        return new($"cards/{FileName}", svg, new(size.Width, size.Height), CardScale)
        {
            Snow = (_season?.Snow ?? 0) * CardSnow,
        };
    }

    public void Write(string folder)
    {
        var text = new StringBuilder(_section.IsNight ? "night\n" : "");
        if (_section.IsEvent)
            text.Append(Invariant($"size {_section.Seen} {_section.Painted / Section.Height * Stretches}\n"));
        var colours = _season is null ? null : new GroundColours(_section, _season, _stock);
        text.Append("lawn ").Append(colours?.Lawn ?? _section.Ground[0]).Append('\n');
        foreach (var (i, place) in _section.Places.Index())
            text.Append(Invariant($"place {place.X:0} {place.Y:0} {_section.FrameSide(i)}\n"));
        foreach (var (name, x, y, scale) in Props)
            text.Append(Invariant($"prop {PageOf(_season)}/{name} {x} {y} {scale}\n"));
        foreach (var line in colours?.Lines ?? [])
            text.Append("dye ").Append(line).Append('\n');
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, FileName + ".txt"), text.ToString());
    }

    private string FileName => Invariant($"{_section.Number}") + (_season is null ? "" : "-" + _season.Name);

    // what the wind turns is a prop of its own, in front of what it belongs to
    private IEnumerable<(string Name, float X, float Y, float Scale)> Stand(Section.Thing thing, int turn)
    {
        if (_section.InSeason(thing, _season, turn) is not { } prop)
            yield break;
        yield return (prop, thing.X, thing.Y, thing.Scale);
        if (_stock.TakeWheel(prop) is var (_, wheel, height))
            yield return (wheel, thing.X, thing.Y + height * Math.Abs(thing.Scale), thing.Scale);
    }
}
