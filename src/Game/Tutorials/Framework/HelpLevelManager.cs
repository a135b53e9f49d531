using Marrowbloom.Board;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tutorials.Blockers;
using Marrowbloom.Game.Tutorials.Collectables;

namespace Marrowbloom.Game.Tutorials.Framework;

/// <summary>Which tutorial runs on which level. A new tutorial is a class with its steps and a row here.</summary>
internal static class HelpLevelManager
{
    public static readonly IReadOnlyList<HelpDetails> Rows =
    [
        new("simplematchhelp", 1, stage => new SimpleMatchHelp(stage)),
        new("stripehelp", 2, stage => new StripeHelp(stage)),
        new("bombhelp", 3, stage => new BombHelp(stage)),
        new("rainbowhelp", 4, stage => new RainbowHelp(stage)),
        new("bubblejellyhelp", 6, stage => new BubbleJellyHelp(stage)),
        new("rainbow_bombhelp", 7, stage => new RainbowBombHelp(stage)),
        new("coconuthelp", 9, stage => new CoconutHelp(stage)),
        new("hammer_powerhelp", 11, stage => new PowerLevelHelp(stage, PanelPower.Hammer)),
        new("wirecandyhelp", 13, stage => new WireCandyHelp(stage)),
        new("vertical_stripehelp", 15, stage => new PowerLevelHelp(stage, PanelPower.VerticalRocket)),
        new("horizontal_stripehelp", 19, stage => new PowerLevelHelp(stage, PanelPower.HorizontalRocket)),
        new("ingredienthelp", 21, stage => new IngredientHelp(stage)),
        new("sixlayerhelp", 26, stage => new SixLayerHelp(stage)),
    ];

    /// <summary>Adds the level's tutorial, if it has one and the board is the one it was written for.</summary>
    public static void Begin(ITutorialStage stage)
    {
        if (!Constants.ShowHelp || UserProfile.GetCurrentRunningSpecialTheme().Length > 0)
            return;
        if (Rows.FirstOrDefault(row => LevelOf(row) == stage.Level.Number) is not { } found)
            return;
        var tutorial = found.Make(stage);
        if (tutorial.Fits())
            stage.Level.Object.Add(tutorial);
        else
            stage.Level.Host.Log($"The board of level {LevelOf(found)} does not suit the tutorial {found.HelpDesc}.");
    }

    private static int LevelOf(HelpDetails row) =>
        UserProfile.LevelSequenceDetails?.HelpLevelOf(row.HelpDesc) ?? row.HelpLevel;
}
