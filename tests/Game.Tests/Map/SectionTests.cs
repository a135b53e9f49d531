using System.Numerics;
using System.Runtime.InteropServices;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Game.Tests.Social;

namespace Marrowbloom.Game.Tests.Map;

public sealed class SectionTests
{
    [Fact]
    public void Eleven_drawn_sections_make_a_map_of_any_height()
    {
        var map = new EpisodeMap(new GameHost().Assets, levels: 2490);
        Assert.Equal((83, 265_825f), (map.Sections, map.Height));
        for (var level = 331; level <= 360; level++)
        {
            var (place, twin) = (map.PlaceOf(level), map.PlaceOf(level - 300));
            Assert.Equal((twin.X, twin.Y + 32_000), (place.X, place.Y));
            Assert.Equal(map.FrameSideOf(level - 300), map.FrameSideOf(level));
        }

        Assert.Equal([11, 2, 10, 11, 2, 11, 3], new[] { 11, 12, 20, 21, 22, 31, 83 }.Select(EpisodeMap.DrawnAs));
        Assert.Equal((2, 4), map.ReadyAround(9000));
        Assert.Equal((2, 5), map.ReadyAround(9600));
        Assert.Equal((1, 2), map.ReadyAround(0));
        Assert.Equal((82, 83), map.ReadyAround(map.Height - 1136));
    }

    [Theory]
    [InlineData(13, Season.Summer)]
    [InlineData(43, Season.Winter)]
    [InlineData(63, Season.Lanterns)]
    public void A_section_wears_its_season_on_the_ground_and_on_all_that_stands_there(int section, Season season)
    {
        var map = new EpisodeMap(new GameHost().Assets, levels: 2490);
        var (plan, spring) = (map.PlanOf(section), map.PlanOf(EpisodeMap.DrawnAs(section)));
        Assert.Equal(season, Episodes.SeasonOf(section));
        Assert.All(plan.Props, prop => Assert.StartsWith(season.Of("props") + "/", prop.Sprite.Name));
        Assert.NotEqual(spring.Lawn, plan.Lawn);

        // the ground is drawn but once, so it is its lawn that tells whether it was dyed
        var pixels = MemoryMarshal.Cast<byte, uint>(plan.Ground[4].Middle!.Page.LoadPixels()).ToArray();
        var most = pixels.CountBy(static pixel => pixel).MaxBy(static count => count.Value).Key;
        Assert.InRange(Vector3.Distance(Lab.Of(plan.Lawn.Premultiply()), Lab.Of(most)), 0, 0.02f);
    }

    [Theory]
    [InlineData("#808080", "#804000")] // half of both, though a third thing has the very colour of the mix
    [InlineData("#00FF00", "#FF00FF")] // a thin line of its own
    public void An_edge_in_the_dyed_ground_is_mixed_from_the_surfaces_beside_it(string edge, string dyed)
    {
        const int Width = 5;
        var dye = new GroundDye(
            [("#000000", "#008000"), ("#FFFFFF", "#FF0000"), ("#808080", "#0000FF"), ("#00FF00", "#FF00FF")]);
        uint[] rows = [.. new[] { "#000000", "#000000", edge, "#FFFFFF", "#FFFFFF" }
            .SelectMany(colour => Enumerable.Repeat(Colour.Hex(colour).Premultiply(), Width))];
        var page = new AtlasPage("ground", Width, rows.Length / Width, MemoryMarshal.AsBytes<uint>(rows).ToArray());

        // textures take a page strip by strip, and an edge may lie between two of them
        using var reader = dye.On(Sprite.Blank.On(page)).Page.OpenPixels();
        for (var start = 0; start < rows.Length; start += Width)
            reader.Read(MemoryMarshal.AsBytes(rows.AsSpan(start, Width)));
        Assert.InRange(Vector3.Distance(Lab.Of(Colour.Hex(dyed).Premultiply()), Lab.Of(rows[2 * Width + 2])), 0, 0.01f);
    }

    [Fact]
    public void The_map_expects_what_comes_into_view_next_and_the_garden_behind_the_players_level()
    {
        var game = new MapGame(lastUnlocked: 325);
        game.Arrive();
        var expected = game.Host.Draw().Expected.ToArray().Select(one => ((AtlasPage)one.Page).Name).ToList();
        Assert.Contains("props-summer", expected);
        Assert.Contains("scenes/blossom", expected);
        Assert.Contains("scenes/blossom-front", expected);
    }

    [Theory]
    [InlineData(1080, 1920, 1, 639)]
    [InlineData(1080, 2340, 0.82, 639)]
    [InlineData(1536, 2048, 1.33, 640.6)]
    [InlineData(300, 1040, 0.51, 642.5)]
    [InlineData(1000, 1000, 1.33, 854)]
    [InlineData(1001, 1000, 1, 854.9)]
    [InlineData(1600, 1200, 1, 1138.7)]
    [InlineData(1920, 1080, 1, 1420)]
    [InlineData(1900, 400, 1, 1420)]
    public void The_map_fits_the_window_and_finds_its_levels(int width, int height, float scale, float seen)
    {
        var game = new MapGame(lastUnlocked: 700, new DeviceFacts { Width = width, Height = height });
        game.Arrive();
        var scroll = game.Scroll;
        var unit = width <= height ? 1136 / scale : seen * height / width;
        Assert.Equal(unit, scroll.Size.Y, 0.5f);
        Assert.Equal(seen, scroll.Size.X, 0.5f);

        foreach (var level in new[] { 700, 31, 2490, 1, 1234 })
        {
            scroll.MoveEpisodeToLevel1(level);
            var place = scroll.Map.PlaceOf(level);
            var expected = Math.Clamp(place.Y - Math.Min(unit / 2, 1136 / scale / 5.5f), 0, scroll.Map.Height - unit);
            Assert.Equal(expected, scroll.ScrollPosition, 1f);
            Assert.True(scroll.Ready.Last - scroll.Ready.First < 4);
            var button = game.Host.View.ToPixels(scroll.ButtonOf(level)!.WorldPosition);
            Assert.InRange(button.X, 0, width);
            Assert.InRange(button.Y, 0, height);
        }

        Assert.Null(scroll.ButtonOf(1));
    }

    [Fact]
    public void Buttons_show_the_players_records_and_locked_ones_a_lock_that_takes_no_tap()
    {
        var game = new MapGame(lastUnlocked: 20);
        UserProfile.GetLevelData(19)!.LevelStar = 2;
        UserProfile.GetLevelData(18)!.LevelStar = 0;
        game.Arrive();
        Assert.Equal(("ui/level-open", 2), Look(game, 19));
        Assert.Equal(("ui/level-open", 1), Look(game, 18));
        Assert.Equal(("ui/level-current", 0), Look(game, 20));
        Assert.Equal(("ui/level-locked", 0), Look(game, 21));

        var marker = game.Scroll.CurrentLevelParticle;
        Assert.Equal((true, game.Scroll.Map.PlaceOf(20).Y + 35), (marker.IsOn, marker.Position.Y));

        Assert.DoesNotContain("21", game.Scroll.ButtonOf(21)!.Words());
        game.Tap(21);
        game.Host.Run(0.03);
        Assert.Equal(Vector2.Zero, game.Scroll.ButtonOf(21)!.ShakeOffset);
        game.Host.Run(1);
        Assert.Equal("EpisodeScreen", MapGame.Top);
        game.Tap(19);
        game.Host.Run(1);
        Assert.Equal(("BoostScreen", 19), (MapGame.Top, UserProfile.CurrentLevel));
    }

    [Theory]
    [InlineData(900)]
    [InlineData(-60)]
    public void The_players_frame_leads_back_from_afar(float wheel)
    {
        var game = new MapGame(lastUnlocked: 300);
        game.Arrive();
        game.Host.Input.Wheel(wheel > 0 ? -60 : 60);
        game.Host.Run(0.5);
        game.Host.Input.Wheel(wheel * 2); // past the level without a stop
        game.Host.Run(0.5);
        Assert.Equal(wheel > 0 ? -1 : 1, game.Scroll.SideOf(300));
        var corner = game.Host.View.Picture.Most - new Vector2(44, 56);
        game.Host.Tap(corner.X, corner.Y);
        game.Host.Run(1.5);
        Assert.Equal(0, game.Scroll.SideOf(300));
        var place = game.Scroll.ScrollPosition;
        game.Host.Tap(corner.X, corner.Y); // it is gone
        game.Host.Run(1.5);
        Assert.Equal(place, game.Scroll.ScrollPosition);
    }

    private static (string Picture, int Stars) Look(MapGame game, int level)
    {
        var button = game.Scroll.ButtonOf(level)!;
        return (button.Face.Sprite!.Name, button.Stars);
    }

    [Fact]
    public void What_is_heard_from_a_thing_on_the_map_ends_under_a_window()
    {
        var sounds = new HeardSounds();
        var game = new MapGame(new HostOptions { IsHeadless = false, OpenSound = () => sounds }, lastUnlocked: 20);
        game.Arrive();
        Assert.True(game.Host.RunUntil(() => sounds.Takes.Exists(take => take.File.Contains("garden_")), 30, 0.05));
        var voice = sounds.Voices[sounds.Takes.FindIndex(take => take.File.Contains("garden_"))];
        Assert.False(voice.IsOver);
        StackManager.Instance.SpawnUIScreen("ComingSoon");
        Assert.True(voice.IsOver);
    }
}
