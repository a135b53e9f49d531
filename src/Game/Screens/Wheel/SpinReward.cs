using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Wheel;

/// <summary>Shows the moves that the wheel has given. However it closes, the level goes on with them.</summary>
public sealed class SpinReward : Window, INamedWindow
{
    private readonly LevelFlow? _level = LevelFlow.Running;

    public static string ScreenName => "Spin_Reward";

    public int Moves { get; set; } = WheelPrizes.Moves[0];

    protected override void Build(UiRect root)
    {
        Petals.Shower(Petals.Air(root), new(0, 120));
        var sheet = new Sheet(root, Texts.Get("txtYouWon"), canClose: false);
        Sunburst.Behind(root, sheet);
        var well = sheet.About.Well(220);
        new Marlo(well, "cheering", 240).Place(At.BottomLeft, 130, 12);
        Motion.AddPop(new UiText(well, $"+{Moves}", Ink.BigNumber with { Size = 110 }) { Hugs = true }
            .Place(At.Right, -140, 26));
        new Label(well, Texts.Get("txtMoves"), Ink.Heading, new(230, 50)).Place(At.Right, -140, -66);
        sheet.About.Main("txtPlayOn", Close);
    }

    protected override void OnOpening() => Host.Sound.Play("SpinReward");

    protected override void OnClosed() => _level?.GoOn(Moves, delay: 0.3, isGift: true);
}
