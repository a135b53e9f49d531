using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Help;

/// <summary>The rules in two sentences, and what larger groups leave behind.</summary>
public sealed class HelpScreen : Window, INamedWindow
{
    private static readonly (int Pieces, string Power)[] Groups =
    [
        (MatchIndicator.NoOfMatchStripe, "icons/reward-row-rocket"),
        (MatchIndicator.NoOfMatchBomb, "icons/reward-bomb"),
        (MatchIndicator.NoOfMatchRainbow, "icons/reward-rainbow"),
    ];

    public static string ScreenName => "Help";

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtHelp"));
        if (sheet.IsWide)
            sheet.About.Marlo("greeting", 220);
        sheet.About.Text(Texts.Get("txtHelpText"));
        for (var i = 0; i < Groups.Length; i++)
        {
            var (pieces, power) = Groups[i];
            var well = sheet.Choices.Well(116);
            new CountedPicture(well, $"board/piece-{i + 1}", 84, $"{pieces}").Place(At.Middle, -130, 2);
            new UiImage(well, "ui/arrow") { Size = new(64) }.Place(At.Middle, 0, 2);
            new UiImage(well, power) { Size = new(98) }.Place(At.Middle, 130, 2);
        }

        sheet.Choices.Main("ok", Close);
    }
}
