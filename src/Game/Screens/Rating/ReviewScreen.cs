using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Rating;

/// <summary>
/// Asks after some wins whether the player likes the game. Yes ends the asking; No asks what is wrong.
/// </summary>
public sealed class ReviewScreen : Window, INamedWindow
{
    private const int Stars = 5;

    public static string ScreenName => "ReviewGame";

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtRateTitle"));
        sheet.About.Marlo("cheering", 210);
        var stars = sheet.About.Room(96);
        for (var i = 0; i < Stars; i++)
        {
            var side = i - Stars / 2;
            var star = new UiImage(stars, "ui/star-full") { Size = new(92 - 7 * Math.Abs(side)), Turn = side * 7 };
            Motion.AddPop(star.Place(At.Middle, side * 90, side * side * 5 - 4));
        }

        sheet.Choices.Text(Texts.Get("txtRateText"), Ink.Heading, mostHeight: 200);
        sheet.Choices.Other("txtNo", OnNo);
        sheet.Choices.Main("txtYes", OnYes).Breathe();
    }

    private void OnYes()
    {
        StorePage.OpenToRate();
        Close();
    }

    private void OnNo()
    {
        Close();
        if (Constants.IsAgeAbove13)
            StackManager.Instance.SpawnUIScreen<ReviewFeedbackScreen>();
    }
}
