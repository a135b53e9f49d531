using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Frame.Layout;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Spare.Parts;
using Marrowbloom.Game.Spare.Texts;

namespace Marrowbloom.Workbench.Gallery;

/// <summary>Parts of the game that no screen shows today, on one picture that follows the window's shape.</summary>
internal static class SpareParts
{
    public static void Build(GameHost host)
    {
        var canvas = new UiCanvas(host.Root) { Order = 2 };
        new UiPlain(canvas) { Tint = Ink.Cream }.Fill();
        var hills = new UiImage(canvas, "scenes/menu") { Size = new(1024), Alpha = 0.35f };
        hills.Add(new ByOrientation<UiRect>(hills, hills, LayoutRules.Background));

        var parts = Column(canvas, new(0, 270), new(-330, 0));
        _ = new MusicSelector(parts, host.Sound.Music, 520, volume: 0.6f);
        AddCounterAndName(new UiRow(parts) { Size = new(0, 70), Gap = 20 });
        AddWorldText(new UiRect(parts) { Size = new(560, 150) });

        var rules = Column(canvas, new(0, -270), new(330, 0));
        AddPresets(new UiGrid(rules, 4, new(120, 76), new(8)));
        _ = new MainMenuImageOffset(rules, "icons/order-flower", new(552, 24));
        AddRules(new UiRect(rules) { Size = new(560, 150) });
    }

    private static UiColumn Column(UiRect canvas, Vector2 portrait, Vector2 landscape)
    {
        var column = new UiColumn(canvas) { Gap = 8 };
        column.Add(new ByOrientation<Vector2>(portrait, landscape, place => column.Position = place));
        return column;
    }

    private static void AddCounterAndName(UiRow row)
    {
        var place = new UiRect(row) { Size = new(230, 60) };
        place.Add(new InfinteLifeTimer(new LivesCounter(place)) { Difference = 5400 });
        ProfilePreferences.GameUserName.Value = "Marigold Meadow";
        _ = new PlayerPicture(row, 64);
        _ = new PlayerName(row, Ink.Plain, new(150, 50), doWrapName: true);
        new UiImage(row) { Size = new(56) }.Add(new LocaleImage("icons", "flag"));
    }

    private static void AddWorldText(UiRect room)
    {
        var manager = LocaleManager_Cinder.Init();
        new UiText(room, "", Ink.Heading) { Hugs = true }.Place(At.Middle, -50)
            .Add(new LocaleText_Cinder
            {
                TxtID = "txtRateText",
                TextWrapWidth = room.Host.View.IsPortrait ? 3.5f : 5.5f,
                TextFontSize = 30,
            });
        var next = new RoundButton(room, "ui/round-plain", 72, manager.ChangeToNextLocale, "icons/language");
        next.Place(At.Right, -40, -30);
        room.Add(new DisableForOtherLanguage(
            new UiImage(room, "icons/flag-en") { Size = new(56) }.Place(At.Right, -40, 44)));
    }

    private static void AddPresets(UiGrid grid)
    {
        foreach (var preset in Enum.GetValues<AnchorPreset>())
        {
            var cell = new UiPlain(grid) { Size = new(120, 76), Tint = Colour.White };
            var tied = new UiPlain(cell) { Tint = Colour.Hex("#EE4D93") };
            LayoutRules.Tie(tied, preset);
            tied.Delta = new Vector2(24) * (Vector2.One - (tied.AnchorMax - tied.AnchorMin));
        }
    }

    private static void AddRules(UiRect room)
    {
        var button = new UiImage(room, "ui/level-open") { Size = new(99, 107), Position = new(-40, -20) };
        button.Anchor = new(0.25f, 0.5f);
        var offsets = LayoutRules.Offsets(button);
        button.Add(new ByOrientation<Box>(offsets, offsets, upright => LayoutRules.Offset(button, upright, true)));

        var frame = new UiClip(room) { Size = new(120, 90) };
        var square = new UiImage(frame, "scenes/menu");
        square.Add(new ByOrientation<UiRect>(square, square, LayoutRules.LevelBackground) { Delay = 0.2 });
        var shade = new UiPlain(frame) { Tint = Ink.Night.WithAlpha(0.3f) };
        shade.Fill();
        shade.Add(new ByOrientation<Vector2>(Vector2.One, new(0.5f), scale => LayoutRules.Stretch(shade, scale)));

        var size = new UiText(room, "", Ink.Plain) { Size = new(200, 50) }.Place(At.Right, -100);
        size.Add(new ByOrientation<GameView>(room.Host.View, room.Host.View, view =>
            size.Text = $"{LayoutRules.AutoScale(view).X:0} x {LayoutRules.AutoScale(view).Y:0}"));
    }
}
