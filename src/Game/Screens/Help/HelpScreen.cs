using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Help;

/// <summary>The rules in two sentences, and what larger groups leave behind.</summary>
public sealed class HelpScreen : Window
{
    public const string ScreenName = "Help";

    private static readonly (int Pieces, string Power)[] Groups =
    [
        (Constants.NoOfMatchStripe, "icons/reward-row-rocket"),
        (Constants.NoOfMatchBomb, "icons/reward-bomb"),
        (Constants.NoOfMatchRainbow, "icons/reward-rainbow"),
    ];

    protected override void Build(UiRect root)
    {
        var panel = new Panel(root, IsPortrait ? new(Panel.Width, 930) : Panel.Wide, Texts.Get("txtHelp"));
        var (about, choices) = panel.Split(aboutHeight: 270);
        if (!IsPortrait)
            new Marlo(about, "greeting", 240).Place(At.Top, 0, -255);
        new Label(about, Texts.Get("txtHelpText"), Ink.Message, new(500, 230), isLong: true)
            .Place(At.Top, 0, IsPortrait ? -125 : -410);
        for (var i = 0; i < Groups.Length; i++)
        {
            var (pieces, power) = Groups[i];
            var well = new UiImage(choices, "ui/well") { Size = new(Panel.ContentWidth, 122) };
            well.Place(At.Top, 0, -62 - 130 * i);
            new CountedPicture(well, $"board/piece-{i + 1}", 84, $"{pieces}").Place(At.Middle, -130, 2);
            new UiImage(well, "ui/arrow") { Size = new(64) }.Place(At.Middle, 0, 2);
            new UiImage(well, power) { Size = new(98) }.Place(At.Middle, 130, 2);
        }

        TextButton.AddMain(choices, "ok", Close);
    }
}
