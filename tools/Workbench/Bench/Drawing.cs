using System.Diagnostics;
using System.Numerics;
using Marrowbloom.Engine.Desktop;
using Marrowbloom.Engine.Desktop.Drawing;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.Start;
using Marrowbloom.Workbench.Shot;
using Microsoft.Xna.Framework.Graphics;
using Colour = Microsoft.Xna.Framework.Color;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Marrowbloom.Workbench.Bench;

/// <summary>Full scenes, from their objects to the last pixel, against a bare loop that draws the same quads.</summary>
internal static class Drawing
{
    private const int Sprites = 2000;
    private const int Texts = 200;
    private const int TextureSide = 2048;
    private const int Frames = 20;
    private const int Rounds = 15;

    public static IEnumerable<Figure> Measure()
    {
        using var screen = new OffScreen();
        return
        [
            .. Measure(screen, "drawing a full board with its display", OpenLevel()),
            .. Measure(screen, $"drawing {Sprites} pictures and {Texts} texts", BuildScene()),
        ];
    }

    private static IEnumerable<Figure> Measure(OffScreen screen, string what, GameHost host)
    {
        var picture = host.Draw();
        var batches = picture.Batches.Length;
        screen.Draw(picture);

        using var brush = new SpriteBatch(screen.Device);
        using var sampling = Renderer.MakeSampling();
        using var texture = new Texture2D(screen.Device, TextureSide, TextureSide, mipmap: true, SurfaceFormat.Color);
        texture.SetData(Enumerable.Repeat(Colour.White, TextureSide * TextureSide).ToArray());
        var quads = ReadQuads(picture);

        var (ours, bare) = (new List<double>(), new List<double>());
        for (var round = 0; round < Rounds; round++)
        {
            ours.Add(Time(screen, () => screen.Draw(host.Draw())));
            bare.Add(Time(screen, () => DrawBare(screen, brush, sampling, texture, quads)));
        }

        yield return new Figure(what, Figure.Median(ours) / Figure.Median(bare), 1.15, "x a bare loop");
        yield return new Figure($"  {quads.Length} quads in batches", batches, 8, "");
    }

    private static GameHost OpenWindow() =>
        new(new HostOptions { IsHeadless = false, Device = new DeviceFacts { Width = 540, Height = 960 } });

    private static GameHost OpenLevel()
    {
        var host = OpenWindow();
        GameStart.Prepare(host);
        LevelStage.Open(LevelStage.Usual);
        LevelStage.Play(host, taps: "");
        host.Run(1);
        return host;
    }

    private static GameHost BuildScene()
    {
        var host = OpenWindow();
        for (var i = 0; i < Sprites; i++)
        {
            _ = new SpriteObject(host.Root, $"board/piece-{i % 6 + 1}")
            {
                Position = new Vector2(i % 40 - 19.5f, i / 40 - 24.5f) * new Vector2(0.14f, 0.2f),
                Scale = new(0.25f),
            };
        }

        var canvas = new UiCanvas(host.Root) { Order = 1 };
        for (var i = 0; i < Texts; i++)
        {
            _ = new UiText(canvas, $"{i * 37}", TextStyle.Plain with { Size = 20 + i % 3 * 4, RimWidth = 2 })
            {
                Position = new Vector2(i % 10 - 4.5f, i / 10 - 9.5f) * new Vector2(62, 52),
            };
        }

        host.Step();
        return host;
    }

    private static (Rectangle Place, Rectangle Source)[] ReadQuads(DrawList picture) =>
    [
        .. Enumerable.Range(0, picture.QuadCount).Select(quad =>
        {
            var (first, last) = (picture.Vertices[quad * 4], picture.Vertices[quad * 4 + 2]);
            return (Between(first.Place, last.Place), Between(first.Texture * TextureSide, last.Texture * TextureSide));
        }),
    ];

    private static Rectangle Between(Vector2 start, Vector2 end) =>
        new((int)start.X, (int)start.Y, (int)(end.X - start.X), (int)(end.Y - start.Y));

    private static void DrawBare(
        OffScreen screen, SpriteBatch brush, SamplerState sampling, Texture2D texture,
        (Rectangle Place, Rectangle Source)[] quads)
    {
        screen.Device.SetRenderTarget(screen.Target);
        screen.Device.Clear(Colour.Black);
        brush.Begin(samplerState: sampling);
        foreach (var (place, source) in quads)
            brush.Draw(texture, place, source, Colour.White);
        brush.End();
        screen.Device.SetRenderTarget(null);
    }

    private static double Time(OffScreen screen, Action draw)
    {
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < Frames; i++)
            draw();
        // reading one pixel waits until all is drawn
        screen.Target.GetData(0, new Rectangle(0, 0, 1, 1), new Colour[1], 0, 1);
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
