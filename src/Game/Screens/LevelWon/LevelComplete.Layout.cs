using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.LevelWon;

public sealed partial class LevelComplete
{
    private StarRow _starRow = null!;
    private UiRect _air = null!;

    protected override void Build(UiRect root)
    {
        var rays = new UiImage(root, "ui/rays") { Size = new(1700), Tint = Colour.White.WithAlpha(0.55f) };
        rays.Place(At.Middle, IsPortrait ? 0 : -300, IsPortrait ? 240 : 60);
        rays.TurnBy(360, 60).SetEase(Ease.Linear).SetLoops(-1);

        _air = new UiRect(root, "Air") { Size = root.Size };
        var panel = new LevelPanel(
            root, IsPortrait ? new(Panel.Width, 610) : Panel.Wide, Texts.Get("txt_levelComplete", _level));
        var (about, choices) = panel.Split(aboutHeight: 150);
        if (IsPortrait)
            panel.Position = new(0, -120);
        _starRow = new StarRow(IsPortrait ? panel : about, _shownStars, IsPortrait ? 224 : 200);
        _starRow.Place(At.Top, 0, IsPortrait ? 190 : -170);

        new Label(about, Texts.Get(_isHighScore ? "txt_newbest" : "txt_score"), Ink.Heading, new(Panel.ContentWidth, 50))
            .Place(At.Top, 0, IsPortrait ? -22 : -330);
        var score = new UiText(about, Numbers.Wide(_shownStars > 0 ? _score : 0), Ink.BigNumber) { Hugs = true };
        score.Place(At.Top, 0, IsPortrait ? -98 : -414);
        if (_shownStars == 0)
            score.Count(0, _score, 0.5, points => score.Text = Numbers.Wide((int)points)).SetDelay(0.4);

        var well = new UiImage(choices, "ui/well") { Size = new(Panel.ContentWidth, 138) };
        well.Place(At.Top, 0, IsPortrait ? -88 : -220);
        new Marlo(well, "cheering", 172).Place(At.BottomLeft, 104, 4);
        if (_hasLifeBack)
        {
            new Label(well, Texts.Get("txtReward"), Ink.Heading, new(260, 50)).Place(At.Right, -158, 36);
            new UiImage(well, "ui/heart-full") { Size = new(66) }.Place(At.Right, -210, -24);
            new UiText(well, "+1", Ink.Count with { Size = 56 }) { Hugs = true }.Place(At.Right, -126, -24);
        }
        else
        {
            new Label(well, Texts.Get("txtWellDone"), Ink.Message, new(270, 110), isLong: true).Place(At.Right, -158);
        }

        var y = IsPortrait ? Panel.MainButtonHeight : 130;
        if (HasRateButton)
        {
            new TextButton(choices, ButtonLook.Blue, Texts.Get("txtRate"), Onrate, new(206, 104)) { Icon = "icons/rate" }
                .Place(At.Bottom, -151, y);
        }

        if (!IsLast)
        {
            var size = HasRateButton ? new(286, 125) : TextButton.Main;
            new TextButton(choices, ButtonLook.Green, Texts.Get("txtNext"), OnNextButtonPressed, size)
                .Place(At.Bottom, HasRateButton ? 111 : 0, y).Breathe();
        }
    }

    private void Burst(int star)
    {
        _starRow.Earn(star);
        if (star == 2)
            Petals.Shower(_air, IsPortrait ? new(0, 240) : new(-300, 60));
    }
}
