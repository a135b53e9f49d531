using System.Globalization;
using System.Numerics;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Map.Sections;

/// <summary>
/// One of the map's drawn sections, as the content build wrote it: the places of its levels, its ground and what stands
/// on it. x counts from the left of the map, y from the section's foot.
/// </summary>
internal sealed class SectionPlan
{
    /// <summary>The ground comes in so many stretches from the foot up.</summary>
    public const int GroundTiles = 8;

    private SectionPlan(Stretch[] ground, LevelPlace[] places, Prop[] props) =>
        (Ground, Places, Props) = (ground, places, props);

    public Stretch[] Ground { get; }

    /// <summary>
    /// How much of it there is to scroll through. The ground of a short one goes on above that, for tall screens.
    /// </summary>
    public float Height { get; private init; }

    public bool IsNight { get; private init; }

    /// <summary>The colour of most of its ground.</summary>
    public Colour Lawn { get; private init; } = Colour.White;

    public LevelPlace[] Places { get; }

    /// <summary>From back to front.</summary>
    public Prop[] Props { get; }

    /// <summary>Reads a section; one that is missing or damaged has its levels one above the other.</summary>
    public static SectionPlan Read(AssetStore assets, int number, Season season = Season.Spring)
    {
        var text = assets.Text(season.Of($"map/{number}")) ?? "";
        var lines = Array.ConvertAll(text.Split('\n'), static line => line.Split(' '));
        var (height, tiles) = Array.Find(lines, words => words[0] == "size") is [_, var high, var stretches]
            ? (Number(high), (int)Number(stretches)) : (EpisodeMap.SectionHeight, GroundTiles);
        var dye = new GroundDye(lines.Where(words => words[0] == "dye").Select(words => (words[1], words[2])));
        var ground = new Stretch[tiles];
        for (var i = 0; i < tiles; i++)
        {
            var name = string.Create(CultureInfo.InvariantCulture, $"map/{number}-{i + 1}");
            ground[i] = new(Part(name), Part(name + "-left"), Part(name + "-right"));
        }

        var places = new List<LevelPlace>();
        var props = new List<Prop>();
        foreach (var words in lines)
        {
            if (words is ["place", var x, var y, var side])
                places.Add(new(new(Number(x), Number(y)), Number(side)));
            else if (words is ["prop", var name, var left, var foot, var scale] && assets.Sprite(name) is { } sprite)
                props.Add(Prop.Stand(sprite, new(Number(left), Number(foot)), Number(scale)));
        }

        for (var i = places.Count; i < EpisodeMap.EpisodeTotalLevels; i++)
            places.Add(new(
                new(EpisodeMap.Width / 2, (i + 0.5f) * EpisodeMap.SectionHeight / EpisodeMap.EpisodeTotalLevels), 1));
        return new(ground, [.. places], [.. props])
        {
            Height = height,
            IsNight = lines.Any(words => words is ["night"]),
            Lawn = Array.Find(lines, words => words[0] == "lawn") is [_, var lawn] ? Colour.Hex(lawn) : Colour.White,
        };

        Sprite? Part(string name) => assets.Sprite(name) is { } part ? dye.On(part) : null;
    }

    private static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    /// <summary>A stretch of ground: the middle with the path, and what only wide views show beside it.</summary>
    internal readonly record struct Stretch(Sprite? Middle, Sprite? Left, Sprite? Right);

    /// <summary>
    /// Where a level's button stands, and the side on which the player's frame has room: -1 left, 1 right.
    /// </summary>
    internal readonly record struct LevelPlace(Vector2 Place, float FrameSide);

    /// <summary>A picture that stands on the map; its box is where it is drawn while it doesn't move.</summary>
    internal readonly record struct Prop(Sprite Sprite, Vector2 Foot, float Scale, Box Box, PropMotion? Motion)
    {
        public TexturePage Page => Sprite.Page;

        /// <summary>What it is in any season, such as "trees-round".</summary>
        public ReadOnlySpan<char> Kind => Sprite.Name.AsSpan(Sprite.Name.IndexOf('/') + 1);

        /// <summary>
        /// What of its page belongs to the left top corner of the box, and what to the right bottom one.
        /// </summary>
        public (Vector2 Start, Vector2 End) Texture => Scale > 0
            ? (Sprite.TextureStart, Sprite.TextureEnd)
            : (Sprite.TextureStart with { X = Sprite.TextureEnd.X },
                Sprite.TextureEnd with { X = Sprite.TextureStart.X });

        /// <summary>Stands a picture on its pivot; a scale below zero mirrors it.</summary>
        public static Prop Stand(Sprite sprite, Vector2 foot, float scale)
        {
            var size = MathF.Abs(scale);
            var left = (sprite.Offset.X - sprite.Pivot.X) * size;
            var right = left + sprite.Extent.X * size;
            var top = foot.Y + (sprite.Pivot.Y - sprite.Offset.Y) * size;
            if (scale < 0)
                (left, right) = (-right, -left);
            var box = new Box(new(foot.X + left, top - sprite.Extent.Y * size), new(foot.X + right, top));
            return new(sprite, foot, scale, box, PropMotion.Of(sprite.Name));
        }

        public Prop MovedBy(Vector2 way) => this with { Foot = Foot + way, Box = new(Box.Least + way, Box.Most + way) };
    }
}
