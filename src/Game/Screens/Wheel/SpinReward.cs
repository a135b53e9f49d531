using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Wheel;

/// <summary>Shows the moves that the wheel has given. However it closes, the level goes on with them.</summary>
public sealed class SpinReward : Window
{
    private readonly LevelFlow? _level = LevelFlow.Running;

    public int Moves { get; set; } = WheelPrizes.Moves[0];

    protected override void Build(UiRect root)
    {
        var panel = new Panel(root, new(Panel.Width, 560), Texts.Get("txtYouWon"), canClose: false);
        var text = new Label(panel, Texts.Get("txtMoves"), Ink.Heading, new(Panel.ContentWidth, 60)).Place(At.Top, 0, -296);
        var moves = new UiText(panel, $"+{Moves}", Ink.BigNumber with { Size = 150 }) { Hugs = true }.Place(At.Top, 0, -190);
        Motion.AddPop(moves);
        Motion.AddPop(text);
        new TextButton(panel, ButtonLook.Green, Texts.Get("txtPlayOn"), Close, TextButton.Main) { Delay = 0.3 }
            .Place(At.Bottom, 0, Panel.MainButtonHeight);
    }

    protected override void OnOpening() => Host.Sound.Play("SpinReward");

    protected override void OnClosed() => _level?.GoOn(Moves, delay: 0.3);
}
