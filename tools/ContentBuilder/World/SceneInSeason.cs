using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Marrowbloom.Engine.Drawing;
using static System.FormattableString;

namespace Marrowbloom.ContentBuilder.World;

/// <summary>
/// Draws the garden behind a level anew for a season: sky, hills and ground take its colours, the things in it are
/// dressed or exchanged as on the map.
/// </summary>
internal sealed partial class SceneInSeason(Season season, Stock stock)
{
    // what the gardens' near hills make together
    private static readonly Vector3 CommonHill = Lab.Of(0xFFCCC4FF);

    // as thick as on the map, and things are larger here
    private const float SnowDepth = 10;

    private readonly Dictionary<string, int> _turns = [];
    private readonly List<(Vector3 From, Vector3 To)> _moves = [];

    public string Draw(string drawing)
    {
        foreach (Match gradient in Gradient().Matches(drawing))
            Note(gradient.Groups[1].Value, gradient.Value);
        drawing = ColourValue().Replace(drawing, value => Stock.Write(Moved(Stock.Read(value.Value))));
        var front = drawing.IndexOf("-front\"", StringComparison.Ordinal);
        return Dress(drawing[..front]) + Thing().Replace(drawing[front..], thing => Dress(thing, snow: 0));
    }

    /// <summary>Changes nothing but the things.</summary>
    public string Dress(string drawing) =>
        Thing().Replace(drawing, thing => Dress(thing, season.Snow * SnowDepth));

    // the scene's own colours are those of its gradients, and a few mixed from these
    private void Note(string part, string gradient)
    {
        var stops = Stop().Matches(gradient).Select(stop => (
            Offset: float.Parse(stop.Groups[1].Value, CultureInfo.InvariantCulture),
            Colour: Lab.Of(Stock.Read(stop.Groups[2].Value)))).ToArray();
        var (horizon, far, near) = (Lab.Of(season.Sky[^1]), Lab.Of(season.Hills[0]), Lab.Of(season.Hills[1]));
        Vector3[] colours = part switch
        {
            "air" => Array.ConvertAll(season.Sky, Lab.Of),
            "far" => [(horizon + far) / 2, far],
            "near" => [Vector3.Lerp(far, near, .4f), near],
            _ => Array.ConvertAll(gradient.Contains("data-hue=\"water\"") ? season.Water[..2] : season.Front, Lab.Of),
        };
        foreach (var (offset, colour) in stops)
        {
            var place = offset / stops[^1].Offset * (colours.Length - 1);
            var first = Math.Min((int)place, colours.Length - 2);
            var to = Vector3.Lerp(colours[first], colours[first + 1], place - first);
            _moves.Add((colour, to + Tint(colour, part)));
        }
    }

    // a garden keeps something of its own hue
    private Vector3 Tint(Vector3 colour, string part) =>
        part is "air" ? default : (colour - CommonHill) with { X = 0 } * (season.Keep * .4f);

    private uint Moved(uint colour)
    {
        var lab = Lab.Of(colour);
        var (from, to) = _moves.MinBy(move => Vector3.DistanceSquared(move.From, lab));
        return Lab.ToColour(lab - from + to);
    }

    private string Dress(Match thing, float snow)
    {
        var (prop, hue, rest) = (thing.Groups[1].Value, thing.Groups[2].Value, thing.Groups[3].Value);
        var turn = _turns[prop] = _turns.GetValueOrDefault(prop) + 1;
        if (season.InsteadOf(prop, turn) is not { } other)
            return "";
        if (other != prop)
            (prop, hue) = other.Split('/') is [var name, var dye] ? (name, dye) : (other, "");
        var dressed = stock.Dressed(stock.Dyed(prop, hue), season);
        if (snow > 0 && !Season.IsBare(prop))
            dressed = stock.Snowed(dressed, snow);
        var use = $"<use href=\"#{dressed}\"{rest}/>";
        return season.LampOf(prop) is var (height, size)
            ? use + Invariant($"<use href=\"#air-lamp\"{rest.TrimEnd()[..^1]} translate(0 {-height}) scale({size})\"/>")
            : use;
    }

    [GeneratedRegex("<linearGradient id=\"\\w+-(\\w+)\".*?</linearGradient>")]
    private static partial Regex Gradient();

    [GeneratedRegex("offset=\"([^\"]+)\" stop-color=\"([^\"]+)\"")]
    private static partial Regex Stop();

    [GeneratedRegex("(?<=\")#[0-9A-F]{6}(?=\")")]
    private static partial Regex ColourValue();

    [GeneratedRegex("<use href=\"#([\\w-]+)\"(?: data-hue=\"(\\w+)\")?([^>]*?)/>")]
    private static partial Regex Thing();
}
