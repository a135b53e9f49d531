using System.Numerics;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.ContentBuilder.World;

/// <summary>
/// Which colours of a section's ground a season exchanges for which. The game moves every pixel with the nearest ones,
/// so what lies half clear upon the ground needs entries of its own, and so do the shades of a paint.
/// </summary>
internal sealed class GroundColours
{
    // what GroundPainter and Stock lay over the ground, and how much of it is seen
    private const uint Shadow = 0xFF5C1F3A;
    private const float ShadowShare = .18f;
    private const float GladeShare = .45f;
    private const float PathEdgeShare = .35f;
    private const float LedgeShare = .3f;

    // where between two tones of a paint its shades are named
    private static readonly float[] Steps = [.125f, .25f, .375f, .5f, .625f, .75f, .875f];

    // what all the lawns make together
    private static readonly Vector3 CommonLawn = Lab.Of(0xFFB4E2D6);

    // a slice of cake is a slice of cake, also at night
    private static readonly string[] Cake = ["#A8642A", "#F0B35E", "#FFF4DC"];
    private static readonly string[] Crossings = ["ground-steps", "ground-stairs", "ground-bridge"];

    private readonly List<Move> _moves = [];

    private readonly record struct Move(uint From, uint To);

    public GroundColours(Section section, Season season, Stock stock)
    {
        string[] named = [.. section.Ground, .. section.PathColours, section.Jam, .. section.Water];
        var own = Array.ConvertAll(named, Stock.Read);
        var (lawn, icing) = LawnOf(season, own[0]);
        Move[] ground = [new(own[0], lawn), new(own[1], icing), new(own[2], season.Icing[1])];
        _moves.AddRange(ground);
        _moves.AddRange([new(own[3], season.Path[0]), new(own[4], season.Path[1]), new(own[5], own[5])]);
        // chocolate and honey flow in all seasons
        _moves.AddRange(section.HasOwnWater ? own[6..].Select(colour => new Move(colour, season.Lit(colour)))
            : own[6..].Zip(season.Water, (from, to) => new Move(from, to)));
        _moves.AddRange(Cake.Select(Stock.Read).Select(colour => new Move(colour, colour)));
        var shades = new List<Move>();
        foreach (var thing in Crossings)
            Add(thing, stock.ColoursOf(thing).Select(colour => new Move(colour, colour)));
        var flat = section.Things.Where(thing => thing.LiesFlat).Select(thing => stock.Dyed(thing.Prop, thing.Hue));
        foreach (var thing in flat.Distinct())
            Add(thing, stock.Changes(thing, season).Select(change => new Move(change.From, change.To)));

        var glade = Over(ground[0], ground[1], GladeShare);
        _moves.Add(glade);
        Move[] surfaces = [ground[0], ground[1], glade];
        if (section.Floor is { } floor && stock.PatternOf(floor) is var (colour, share))
        {
            Move[] patterned = [.. surfaces.Select(
                below => Over(below, new(colour, colour), share, share * season.Floor))];
            _moves.AddRange(patterned);
            surfaces = [.. surfaces, .. patterned];
        }

        foreach (var below in surfaces)
        {
            var ledge = Over(below, ground[2], LedgeShare);
            _moves.AddRange([Over(below, ground[2], PathEdgeShare), ledge, Over(ledge, ground[2], PathEdgeShare)]);
            _moves.Add(Over(below, new(Shadow, Shadow), ShadowShare));
        }

        _moves.AddRange(shades);

        // a paint runs from one of its tones to the next, and shadows fall on flat things, too
        void Add(string thing, IEnumerable<Move> changes)
        {
            var moves = changes.ToDictionary(move => move.From);
            _moves.AddRange(moves.Values);
            shades.AddRange(moves.Values.Select(below => Over(below, new(Shadow, Shadow), ShadowShare)));
            foreach (var tones in stock.PaintsOf(thing))
            {
                for (var i = 2; i < tones.Length; i++)
                    shades.AddRange(Steps.Select(share => Over(moves[tones[i - 1]], moves[tones[i]], share)));
            }
        }
    }

    /// <summary>The colour of a section's lawn in a season.</summary>
    public string Lawn => Stock.Write(_moves[0].To);

    /// <summary>"#RRGGBB #RRGGBB": from one to the other.</summary>
    public IEnumerable<string> Lines => _moves.DistinctBy(move => move.From)
        .Select(move => $"{Stock.Write(move.From)} {Stock.Write(move.To)}");

    // a section keeps something of its own hue, but never looks as it did before
    private static (uint Lawn, uint Icing) LawnOf(Season season, uint own)
    {
        const float Alike = .056f;
        var (lawn, icing) = (Lab.Of(season.Lawn[0]), Lab.Of(season.Icing[0]));
        var tint = (Lab.Of(own) - CommonLawn) * season.Keep;
        if (season.Lawn.Length > 1 && Vector3.Distance(lawn with { X = 0 }, Lab.Of(own) with { X = 0 }) < Alike)
            (icing, lawn, tint) = (Lab.Of(season.Lawn[1]) with { X = icing.X }, Lab.Of(season.Lawn[1]), default);
        tint.X /= 2;
        return (Lab.ToColour(lawn + tint), Lab.ToColour(icing + tint));
    }

    private static Move Over(Move below, Move above, float share, float? newShare = null) =>
        new(Mix(below.From, above.From, share), Mix(below.To, above.To, newShare ?? share));

    private static uint Mix(uint below, uint above, float share)
    {
        return Part(0) | Part(8) | Part(16) | 0xFF000000;

        uint Part(int shift) =>
            (uint)MathF.Round(float.Lerp(below >> shift & 255, above >> shift & 255, share)) << shift;
    }
}
