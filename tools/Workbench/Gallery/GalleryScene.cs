/*
 * Builds a still life of the game's parts on one host: scenery at the back, a board whose pieces
 * drop into place, and a kit of buttons and language lines in front. Build sets the order of the
 * layers, and the three helpers fill them. BuildLanguages switches the shared locale for each line
 * and sets it back to English at the end.
 */
using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Workbench.Gallery;

/// <summary>
/// The game's own parts on one picture: pieces that fall into a small board, each button, each language.
/// </summary>
internal static class GalleryScene
{
    private const int Columns = 6;
    private const int Rows = 4;
    private const float Cell = 0.78f;

    public static void Build(GameHost host)
    {
        var canvas = new UiCanvas(host.Root);
        _ = new Scenery(canvas);
        BuildBoard(new GameObject(host.Root, "Board") { Position = new(0, 3.2f), Order = 1 });
        var kit = new UiCanvas(host.Root, "Kit") { Order = 2 };
        BuildButtons(kit);
        BuildLanguages(kit);
    }

    private static void BuildBoard(GameObject board)
    {
        for (var i = 0; i < Columns * Rows; i++)
        {
            var (column, row) = (i % Columns, i / Columns);
            // The grid is centred on the board, with row 0 on top: column 0 of row 0 lies at
            // (-2.5, 1.5) times 0.78, which is (-1.95, 1.17).
            var place = new Vector2(column - (Columns - 1) / 2f, (Rows - 1) / 2f - row) * Cell;
            _ = new SpriteObject(board, (column + row) % 2 == 0 ? "board/cell" : "board/cell-alt")
            {
                Position = place,
                Scale = new(Cell),
                Order = 1,
            };
            // A step to the right adds 1 and a step down adds 2 before the remainder of 6, so
            // neighbours never show the same piece. Column 5 of row 3 gives 11 % 6 + 1 = 6.
            var piece = new SpriteObject(board, $"board/piece-{(column + row * 2) % 6 + 1}")
            {
                Position = place + new Vector2(0, 5),
                Scale = new(Cell),
                Depth = row * 0.1f,
                Order = 2,
            };
            // Each piece starts 5 units above its place. The bottom row falls first with a delay
            // of 0.1, the top row last with 0.4, and each column adds 0.03, so the pieces land as
            // a wave.
            piece.MoveTo(place, 0.5).SetDelay((Rows - row) * 0.1 + column * 0.03).SetEase(Ease.OutBounce);
        }
    }

    private static void BuildButtons(UiRect canvas)
    {
        var y = 0f;
        (ButtonLook Look, string Text)[] buttons =
            [(ButtonLook.Green, "Play"), (ButtonLook.Blue, "Share"), (ButtonLook.Orange, "Buy")];
        foreach (var (look, text) in buttons)
        {
            // Here y moves the buttons sideways: they stand at -200, 0 and 200, all at height 28.
            new TextButton(canvas, look, text, Nothing, new(190, 84)).Place(At.Middle, -200 + y, 28);
            y += 200;
        }

        new TextButton(canvas, ButtonLook.Green, "Later", Nothing, new(190, 84)) { IsEnabled = false }
            .Place(At.Middle, -200, -66);
        new Toggle(canvas, AudioManager.Instance.SoundStatus).Place(At.Middle, -30, -66);
        new RoundButton(canvas, "ui/round-close", 80, Nothing).Place(At.Middle, 90, -66);
        new RoundButton(canvas, "ui/round-settings", 80, Nothing).Place(At.Middle, 190, -66);
    }

    private static void BuildLanguages(UiRect canvas)
    {
        var locales = LocaleManager.Instance;
        for (var i = 0; i < Locale.All.Count; i++)
        {
            // The locale must change before Texts.Get, which takes no locale and so depends on the
            // current one.
            locales.ChangeLocale(Locale.All[i]);
            var line = new UiImage(canvas, "ui/slot") { Size = new(306, 36) };
            // Two columns at -156 and 156, with rows 39 apart: the fourth line, i = 3, lies at
            // (156, -171).
            line.Place(At.Middle, i % 2 * 312 - 156, -132 - i / 2 * 39);
            _ = new UiText(line, Texts.Get("txt_connect_fb_loading"), Ink.Plain with { Size = 24 })
            {
                Size = new(290, 34),
                LeastSize = 10,
            };
        }

        // The locale manager is shared, so without this the last language would stay in force
        // after the gallery is built.
        locales.ChangeLocale(Locale.English);
    }

    private static void Nothing()
    {
    }
}
