using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.LevelWon;

public sealed partial class LevelComplete
{
    private StarRow _starRow = null!;
    private UiRect _air = null!;

    protected override void Build(UiRect root)
    {
        _air = Petals.Air(root);
        var sheet = Sheet.OfLevel(root, Texts.Get("txt_levelComplete", _level));
        _starRow = StarRow.Crown(root, sheet, _shownStars);

        sheet.About.Heading(Texts.Get(_isHighScore ? "txt_newbest" : "txt_score"));
        _ = new UiText(sheet.About.Stage(new(400, 100)), $"{_score}", Ink.BigNumber) { Hugs = true };

        var well = sheet.Choices.Well(138);
        new Marlo(well, "cheering", 172).Place(At.BottomLeft, 84, 4);
        Motion.AddPop(new CountedPicture(well, _emblem, 70, count: null).Place(At.BottomLeft, 174, 52));
        new Label(well, Texts.Get("txtWellDone"), Ink.Message, new(270, 110), isLong: true).Place(At.Right, -158);

        var buttons = sheet.Choices.Row(TextButton.Main.Y);
        if (HasRateButton)
            _ = new TextButton(buttons, ButtonLook.Blue, Texts.Get("txtRate"), Onrate, new(206, 104))
            {
                Icon = "icons/rate",
            };
        if (!IsLast)
        {
            var size = HasRateButton ? new(286, 125) : TextButton.Main;
            var next = new TextButton(buttons, ButtonLook.Green, Texts.Get("txtNext"), OnNextButtonPressed, size);
            next.Breathe();
            if (_question is not null)
                next.AwaitInput();
        }

        WindowPlaces.Instance.Won.AddTo(sheet, buttons);
        buttons.IsOn = buttons.Children.Count > 0;
    }

    private void Burst(int star)
    {
        _starRow.Earn(star);
        if (star == 2)
            Petals.Shower(_air, _air.ToLocal(_starRow.WorldPosition));
    }
}
