using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Lives;

public sealed partial class LifeScreen
{
    private const float Gap = 24;

    private readonly UiImage[] _hearts = new UiImage[LifeController.MaxLivesCount];

    protected override void Build(UiRect root)
    {
        var lives = LifeController.Instance;
        var isEmpty = lives.LivesCount == 0;
        var sheet = new Sheet(root, Texts.Get(isEmpty ? "txtNoLives" : "txtLives"));
        var hasHelp = LocaleManager.Instance.CurrentLocale == Locale.English;
        var panel = sheet.About.Room(hasHelp ? 330 : 250);

        var well = new UiImage(panel, "ui/well") { Size = new(Panel.ContentWidth, 136) }.Place(At.Top, 0, -84);
        for (var i = 0; i < _hearts.Length; i++)
        {
            _hearts[i] = new UiImage(well, "ui/heart-empty") { Size = new(88) }.Place(At.Middle, (i - 2) * 95);
            Motion.AddPop(_hearts[i]);
        }

        ShowHearts(lives.LivesCount);
        var next = new Label(panel, Texts.Get("txtNextLife"), Ink.Heading, new(290, 60)) { Align = At.Left };
        var time = new UiText(panel, "00:00", Ink.Heading with { Size = 52, Cut = Cut.Title })
        { Size = new(220, 76), Align = At.Left };
        var start = -(next.Extent.X + Gap + time.Extent.X) / 2; // together they stand in the middle
        next.From(At.Left).Place(At.Top, start, -200);
        time.From(At.Left).Place(At.Top, start + next.Extent.X + Gap, -199);
        var help = new Label(panel, Texts.Get("txtLifeHelp"), Ink.Plain, new(Panel.ContentWidth, 84), isLong: true)
            .Place(At.Top, 0, -276);
        var full = new Label(panel, Texts.Get("txt_full"), time.Style, new(Panel.ContentWidth, 76))
            .Place(At.Top, 0, -199);
        lives.OnLifeTimerUpdateEvent.Connect(time, timer =>
        {
            full.IsOn = timer.IsFull || timer.IsInfinite;
            next.IsOn = time.IsOn = !full.IsOn;
            help.IsOn = hasHelp && time.IsOn;
            full.Text = timer.IsFull ? Texts.Get("txt_full") : timer.Text;
            time.Text = timer.Text;
        });

        // several buttons get a column of their own
        var buttons = WindowPlaces.Instance.Lives.Buttons.FirstShown() is null ? sheet.About : sheet.Choices;
        WindowPlaces.Instance.Lives.AddTo(sheet, buttons);
        _ = isEmpty
            ? new TextButton(buttons, ButtonLook.Orange, Texts.Get("txtRefill"), OnReloadClick, new(430, 125))
            {
                Delay = 0,
                Price = LifeRefillCoinValue,
            }
            : new TextButton(buttons, ButtonLook.Green, Texts.Get("txtGreat"), Close, TextButton.Main);
        if (isEmpty)
            CoinCounter.AddTo(root);
        lives.RefreshTimerData();
    }

    private void ShowHearts(int lives)
    {
        var held = LifeController.Instance.IsInfiniteTimer ? "ui/heart-infinite" : "ui/heart-full";
        for (var i = 0; i < _hearts.Length; i++)
            _hearts[i].Sprite = Host.Assets.Sprite(i < lives ? held : "ui/heart-empty");
    }
}
