using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map.Decorations;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Map.SidePanel;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Settings;

namespace Marrowbloom.Game.Map;

public sealed partial class EpisodeScreen
{
    private const float ButtonsAway = 170;
    private const float ShadeHeight = 150;

    private static readonly Colour Dusk = Colour.Hex("#41196E80");

    private UiRect _buttons = null!;
    private SettingsPanel _gear = null!;

    protected override void Build(UiRect root)
    {
        var scroll = PutMap();
        _ = new SceneryAhead(root, static () => LevelPlan.Newest);
        if (!IsPortrait)
            AddClouds(root, scroll);
        // the map ends at the picture's edge; while that may not turn, the menu's garden lies around it
        if (Host.View.HasMargins)
            new Scenery(root).Order = -1;
        AddSideButtons(root, scroll);
        if (scroll.Map.Event is null)
            _ = new RightSide_Panel(root);
        _buttons = new UiRect(root, "Buttons");
        _buttons.Fill();
        if (_areButtonsAway)
            _buttons.Position = new(0, ButtonsAway);
        // the counters stand out from the map
        var shade = new UiPlain(_buttons) { Tint = Dusk, FootAlpha = 0 };
        shade.Fill(bottom: _buttons.Size.Y - ShadeHeight);
        new LivesCounter(_buttons, OpenLifeScreen).Place(At.TopLeft, 108, -50);
        new CoinCounter(_buttons, () => StackManager.Instance.OpenCoinShopScreen(Name)).Place(At.TopLeft, 322, -50);
        AddTopButtons(_buttons);
        _gear = new SettingsPanel(_buttons, exit: GoBack);
    }

    /// <summary>Wide views look out from between two clouds.</summary>
    private static void AddClouds(UiRect root, EpisodeScrollManager scroll)
    {
        var pictures = new SeasonalPicture(root.Host.Assets, "sky-cloud");
        foreach (var (side, height, size) in new[] { (At.BottomLeft, 8, 1.3f), (At.BottomRight, 20, 1.6f) })
        {
            var cloud = new UiImage(root) { Scale = new(side.X > 0 ? -size : size, size) };
            scroll.Scrolled.Connect(cloud, Draw);
            Draw();
            cloud.Size = cloud.Sprite!.Size;
            cloud.Place(side, side.X > 0 ? 30 : -30, height);
            cloud.MoveXTo(cloud.Position.X + (side.X > 0 ? -26 : 26), 7)
                .SetEase(Ease.InOutSine).SetLoops(-1, back: true);

            void Draw() => cloud.Sprite = pictures.In(scroll.Season);
        }
    }

    private void MoveButtons(bool areAway)
    {
        _areButtonsAway = areAway;
        if (!areAway)
            _buttons.FadeTo(1, 0.1);
        _buttons.MoveYTo(areAway ? ButtonsAway : 0, 0.3).SetEase(areAway ? Ease.InCubic : Ease.OutBack);
    }

    /// <summary>A tap on full lives is answered with what there is.</summary>
    private void ShowLivesFull()
    {
        InputController.DisableInputForDelay(2.5);
        var notice = new UiRect(_buttons, "LivesFull") { Position = new(0, IsPortrait ? 370 : 250) };
        for (var i = 0; i < LifeController.MaxLivesCount; i++)
        {
            var heart = new UiImage(notice, "ui/heart-full") { Size = new(78), Scale = new(0.01f) };
            heart.Place(At.Middle, (i - 2) * 82);
            heart.ScaleTo(1, 0.3).SetEase(Ease.OutBack).SetDelay(0.07 * i);
        }

        var plate = new UiImage(notice, "ui/progress-frame") { Size = new(300, 84) }.Place(At.Middle, 0, -90);
        _ = new Label(plate, Texts.Get("txt_full"), Ink.Plain with { Size = 56, Colour = Ink.Cream }, new(250, 78));
        notice.FadeTo(0, 0.25).SetDelay(2.1);
        notice.After(2.35, notice.Destroy);
    }
}
