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
        new("frozenfruithelp", 34, stage => new FrozenFruitHelp(stage)),
        new("licorisetinhelp", 44, stage => new LicoriseTinHelp(stage)),
        new("honeycombhelp", 54, stage => new HelpMatchHonyComb(stage)),
        new("wobbletoyhelp", 74, stage => new WobbleToyHelp(stage)),
        new("gumballhelp", 94, stage => new GumBallHelp(stage)),
        new("positiveobjectivehelp", 114, stage => new PositiveObjectHelp(stage)),
        new("coloredtinhelp", 124, stage => new ColoredTinHelp(stage)),
        new("cakehelp", 134, stage => new CakeHelp(stage)),
        new("pwoerbreakobject", 174, stage => new PowerBreakHelp(stage)),
        new("GrapesInJar", 274, stage => new GrapesInJarHelp(stage)),
        new("JuiceJughelp", 394, stage => new JuiceJugHelp(stage)),
        new("moldhelp", 464, stage => new MoldHelp(stage)),
        new("coloredgumballhelp", 614, stage => new ColoredGumBallHelp(stage)),
        new("TwoLayerJawbreakerHelp", 644, stage => new TwoLayerJawbreakerHelp(stage)),
        new("CheryChillHelp", 734, stage => new CheryChillHelp(stage)),
        new("fruittarthelp", 794, stage => new FruitTartHelp(stage)),

        // machines and throwers
        new("teleporterhelp", 84, stage => new TeleporterHelp(stage)),
        new("ColorRocketHelp", 314, stage => new ColorRocketHelp(stage)),
        new("RocketBoxHelp", 434, stage => new RocketBoxHelp(stage)),
        new("tingeneratorhelp", 524, stage => new TinGeneratorHelp(stage)),
        new("honeybeehelp", 584, stage => new HoneyBeeHelp(stage)),
        new("bubblemachinehelp", 674, stage => new BubbleMachineHelp(stage)),
        new("surprisebombhelp", 824, stage => new HelpSurpriseBomb(stage)),
        new("Pineapplehelp", 884, stage => new Pineapplehelp(stage)),
        new("juicermachinehelp", 1004, stage => new JuicerMachineHelp(stage)),

        // objects over several cells
        new("pizzahelp", 64, stage => new PizzaHelp(stage)),
        new("popsticlehelp", 144, stage => new PopsticleHelp(stage)),
        new("birdhelp", 189, stage => new HelpMatcBrid(stage)),
        new("Piehelp", 214, stage => new Piehelp(stage)),
        new("bigwormhelp", 234, stage => new BigWormHelp(stage)),
        new("largepizzahelp", 354, stage => new LargePizzaHelp(stage)),
        new("candyDish", 494, stage => new CandyDishHelp(stage)),
        new("JamSliceHelp", 554, stage => new JamSliceHelp(stage)),
        new("ShapedHChelp", 704, stage => new ShapedHCHelp(stage)),
        new("LockerBox", 764, stage => new LockerBoxHelp(stage)),
        new("bigwormwithmorehealthhelp", 854, stage => new BigWormWithMoreHealthHelp(stage)),
        new("RotatingDishHelp", 914, stage => new RotatingDishHelp(stage)),
        new("BigCageWorm", 944, stage => new BigCageWormHelp(stage)),
        new("bigjawbreakerhelp", 1034, stage => new BigJawBreakerHelp(stage)),
        new("BigBombHelp", 1064, stage => new BigBombHelp(stage)),

        // acting each move
        new("smallwarmhelp", 104, stage => new SmallWormHelp(stage)),
        new("spreadjelluhelp", 154, stage => new SpreadJellyHelp(stage)),
        new("colorchangerhelp", 194, stage => new ColorChangerHelp(stage)),
        new("cageopenclosehelp", 254, stage => new CageOpenCloseHelp(stage)),
        new("movablewormhelp", 294, stage => new MovableWormHelp(stage)),
        new("licorisemachinehelp", 334, stage => new LicorizeMachineHelp(stage)),
        new("wormegghelp", 374, stage => new WormEggHelp(stage)),
        new("openclosehelp", 414, stage => new OpenCloseHelp(stage)),
        new("EggGeneratorhelp", 974, stage => new EggGeneratorHelp(stage)),
    ];

    /// <summary>Adds the level's tutorial, if it has one and the board is the one it was written for.</summary>
    public static void Begin(ITutorialStage stage)
    {
        if (!Constants.ShowHelp || !UserProfile.IsMainMap)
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
