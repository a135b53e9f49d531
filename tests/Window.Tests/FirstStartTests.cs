using System.Numerics;
using System.Text.RegularExpressions;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;

namespace Marrowbloom.Window.Tests;

/// <summary>The published program, played with the mouse alone.</summary>
[Collection(nameof(UnseenScreen))]
public sealed class FirstStartTests
{
    private const string Variable = "MARROWBLOOM_PROGRAM";

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_newcomer_answers_the_first_question_and_wins_level_1(bool asksForAge)
    {
        var program = Environment.GetEnvironmentVariable(Variable);
        Assert.SkipWhen(string.IsNullOrEmpty(program), $"{Variable} names no published program");
        Assert.True(File.Exists(program), $"there is no {program}");
        var setting = new VerificationDetails("isFamilyApp_Google", asksForAge ? "true" : "false");

        // every start deals other pieces, and a rare deal is lost
        Assert.True(Enumerable.Range(0, 3).Any(_ => Wins(program, setting, asksForAge)), "level 1 is lost every time");
    }

    private static bool Wins(string program, VerificationDetails setting, bool asksForAge)
    {
        var rehearsal = new Rehearsal(PublishedGame.Width, PublishedGame.Height, setting);
        using var game = new PublishedGame(program, setting);
        game.Arrange();

        var answer = asksForAge ? TypeAge(game, rehearsal) : rehearsal.Press(Texts.Get("txtAgree"));
        game.ClickUntil(answer, () => Remembers(game, "PersionalizeEnabled", 1), "the answer is not taken");
        Assert.True(
            Remembers(game, "userage", asksForAge ? 34 : AppPreferences.AgeNotAsked), game.Saved("Preferences"));
        game.ClickUntil(rehearsal.Press("Play"), () => Remembers(game, "FirstLevelOnLaunch", 1), "Play does nothing");

        Assert.False(HasStars(game));
        var board = new BoardReader(game, rehearsal.Cells());
        game.ClickUntil(board.Choose, () => HasStars(game) || board.IsLost, "level 1 doesn't end");
        Assert.Equal(0, game.End());

        // it was closed as the end bonus began: the win counts all the same
        Assert.Equal(HasStars(game), game.Saved("LevelData.xml").Contains("LevelNo=\"2\"", StringComparison.Ordinal));
        return HasStars(game);
    }

    /// <returns>Where OK stands.</returns>
    private static Vector2 TypeAge(PublishedGame game, Rehearsal rehearsal)
    {
        var (clear, three, four) = (rehearsal.Press(""), rehearsal.Press("3"), rehearsal.Press("4"));
        var ok = rehearsal.Press("OK");

        // OK is green while anything is typed: so it shows when the window has begun to take clicks
        game.Until(() => game.HuesAt(ok) is [Hue.Grey], "nobody asks for the age");
        game.ClickUntil(three, () => game.HuesAt(ok) is [Hue.Green], "no age can be typed");
        game.ClickUntil(clear, () => game.HuesAt(ok) is [Hue.Grey], "the age can't be taken back");
        game.Click(three);
        game.Click(four);
        return ok;
    }

    private static bool Remembers(PublishedGame game, string key, int value) =>
        game.Saved("Preferences").Split('\n').Contains($"{key} i {value}");

    private static bool HasStars(PublishedGame game) =>
        Regex.IsMatch(game.Saved("LevelData.xml"), "LevelNo=\"1\"[^>]* LevelStar=\"[1-3]\"");
}
