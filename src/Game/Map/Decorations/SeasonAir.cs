using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map.Sections;

namespace Marrowbloom.Game.Map.Decorations;

/// <summary>
/// What each season has in the air above the map: petals, leaves, flakes, glow-worms, confetti. Where one season ends
/// the next one's come in little by little.
/// </summary>
internal sealed class SeasonAir : UiRect
{
    // so far on either side of a border both are seen
    private const float Fade = 260;

    private const float Margin = 40;

    // a sine of a large number is rough
    private const double TimeOfWind = 900;

    private static readonly (Season Season, Drift Drift)[] Rows =
    [
        (Season.Summer, new("air-petal", 12, 0.4f, 10, 26, "#FFFFFF", "#FFF6C8")),
        (Season.Autumn, new("air-leaf", 22, 0.66f, 46, 40, "#F0703A", "#FFC23C", "#D8432E")),
        (Season.Frost, new("air-flake", 24, 0.36f, 34, 14, "#FFFFFF")),
        (Season.Winter, new("air-flake", 60, 0.52f, 60, 18, "#FFFFFF", "#FFFFFF", "#BCD4F2")),
        (Season.Blossom, new("air-petal", 36, 0.6f, 38, 36, "#FFFFFF", "#FFB2D2", "#FF8FBE")),
        (Season.Lanterns, new("air-glow", 26, 0.34f, -14, 30, "#FFE27A") { Glows = true }),
        (Season.Feast, new("air-bit", 40, 0.6f, 52, 26, "#FF5C9A", "#FFD23C", "#3C8CF0", "#9C5CF0", "#FFFFFF")),
    ];

    private readonly MapPicture _map;
    private readonly (Season Season, Drift Drift, SeasonalPicture Picture)[] _all;

    public SeasonAir(GameObject parent, MapPicture map)
        : base(parent)
    {
        _map = map;
        _all = [.. Rows.Select(row => (row.Season, row.Drift, new SeasonalPicture(Host.Assets, row.Drift.Picture)))];
        Anchor = At.BottomLeft;
    }

    protected override bool MovesForEver => true;

    protected override void Draw(Painter painter)
    {
        var (foot, top) = _map.View;
        foreach (var (season, drift, picture) in _all)
        {
            if (ShareOf(season, foot) > 0 || ShareOf(season, top) > 0)
                Draw(painter, season, drift, picture);
        }
    }

    // Stateless: each thing has a way of its own, on which the time alone moves it.
    private void Draw(Painter painter, Season season, Drift drift, SeasonalPicture picture)
    {
        var (foot, top) = _map.View;
        var sprite = picture.In(season);
        var time = (float)(Host.Clock.Game % TimeOfWind);
        var height = top - foot + 2 * Margin;
        var width = Host.View.IsPortrait ? EpisodeMap.Width + 2 * Margin : EpisodeMap.GroundWidth;
        var count = (int)(drift.Count * width / EpisodeMap.Width);
        for (var i = 0; i < count; i++)
        {
            // three numbers that never fall into step, so that nothing stands in rows
            var (across, up, near) = (i * 0.618034f % 1, i * 0.754878f % 1, 0.55f + 0.75f * (i * 0.56984f % 1));
            var y = (up * height - time * drift.Fall * near - foot * (0.7f + 0.4f * near)) % height;
            y += foot + (y < 0 ? height : 0) - Margin;
            var share = ShareOf(season, y);
            if (share <= 0)
                continue;
            var x = EpisodeMap.Width / 2 + (across - 0.5f) * width
                + drift.Sway * MathF.Sin(time * 0.7f * near + i * 2.1f);
            var colour = drift.Colours[i % drift.Colours.Length];
            if (drift.Glows)
            {
                var glow = colour.WithAlpha(share * (0.55f + 0.45f * MathF.Sin(time * 1.6f + i * 1.7f)));
                painter.Turned(sprite, new(x, y), drift.Size * near, 0, Lights.Shade(painter, glow));
                continue;
            }

            var turn = i * 47 + 60 * MathF.Sin(time * 0.9f + i);
            painter.Turned(sprite, new(x, y), drift.Size * near, turn, painter.Shade(colour.WithAlpha(0.95f * share)));
        }
    }

    // 1 where the season reigns, 0 where it is over
    private float ShareOf(Season season, float y)
    {
        var below = SeasonAt(y - Fade) == season ? 1 : 0;
        var above = SeasonAt(y + Fade) == season ? 1 : 0;
        if (below == above)
            return below;
        var border = MathF.Round(y / EpisodeMap.SectionHeight) * EpisodeMap.SectionHeight;
        return float.Lerp(below, above, Math.Clamp((y - border) / (2 * Fade) + 0.5f, 0, 1));
    }

    private static Season SeasonAt(float y) => Episodes.SeasonOf((int)(y / EpisodeMap.SectionHeight) + 1);

    /// <param name="Picture">What it is.</param>
    /// <param name="Count">So many are seen in an upright view.</param>
    /// <param name="Size">How large the nearest are.</param>
    /// <param name="Fall">Units a second; below 0 they rise.</param>
    /// <param name="Sway">How far they swing to either side.</param>
    /// <param name="Tints">Each thing has one of them.</param>
    private sealed record Drift(string Picture, int Count, float Size, float Fall, float Sway, params string[] Tints)
    {
        public Colour[] Colours { get; } = Array.ConvertAll(Tints, Colour.Hex);

        public bool Glows { get; init; }
    }
}
