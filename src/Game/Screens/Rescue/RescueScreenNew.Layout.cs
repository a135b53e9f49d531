using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Wheel;

namespace Marrowbloom.Game.Screens.Rescue;

public sealed partial class RescueScreenNew
{
    private const float ButtonStep = 122;
    private const float HelpSize = 72;

    private readonly List<GameObject> _stakePictures = [];

    private static float CountdownHeight => SpinTimer.Left > TimeSpan.Zero ? 34 : 0;

    protected override void Build(UiRect root)
    {
        var isClose = ObjectivesLeft < Far;
        var rows = (isClose ? 1 : 0) + (_stakes.Count > 0 ? 1 : 0);
        var buttons = HasVideo ? 3 : 2;
        var aboutHeight = 236 + rows * 134;
        var choicesHeight = buttons * ButtonStep + CountdownHeight;
        var size = IsPortrait
            ? new Vector2(Panel.Width, Panel.ContentTop + aboutHeight + 24 + choicesHeight + 34)
            : new(1130, Panel.ContentTop + MathF.Max(aboutHeight, choicesHeight) + 44);
        var panel = new Panel(root, size, Texts.Get(isClose ? "txt_soclose" : "txt_outmoves"));
        var (about, choices) = panel.Split(aboutHeight);
        var minimize = new RoundButton(panel, "ui/round-plain", 76, OnMinimizeButtonPress).Place(At.TopLeft, 18, -20);
        _ = new UiImage(minimize.Face, "ui/arrow") { Size = new(52), Turn = -90 };

        new Marlo(about, "sad", 210).Place(At.Top, 0, -206);
        var y = -290f;
        if (isClose)
        {
            new RewardRow(about, Panel.ContentWidth, _level?.Unmet ?? []).Place(At.Top, 0, y);
            y -= 134;
        }

        _stakePictures.Clear();
        if (_stakes.Count > 0)
        {
            var stakes = new RewardRow(about, Panel.ContentWidth, _stakes).Place(At.Top, 0, y);
            foreach (var stake in stakes.Children)
                _stakePictures.Add(stake);
        }

        BuildChoices(choices, buttons);
        CoinCounter.AddTo(root);
        if (LifeController.Instance is { IsInfiniteTimer: false, LivesCount: 1 })
            new LivesCounter(root).Place(At.TopLeft, 380, -48);
    }

    private void BuildChoices(UiRect choices, int count)
    {
        var buttonSize = new Vector2(442, 100);
        var y = IsPortrait ? -74f : (-choices.Size.Y + 44 + (count - 1) * ButtonStep + CountdownHeight) / 2;
        Add(new TextButton(choices, ButtonLook.Orange, Texts.Get("txtMovesPlus", MovesForCoins), OnPlayOnButtonPress, buttonSize)
        { Price = CoinsToRescue, Delay = 0 });
        if (HasVideo)
        {
            Add(new TextButton(choices, ButtonLook.Blue, Texts.Get("txtMovesPlus", MovesForVideo), OnWatchButtonPress, buttonSize)
            { Icon = "icons/video", Delay = 0 });
        }

        var isFree = SpinTimer.Left == TimeSpan.Zero;
        var wheel = Add(new TextButton(
            choices, isFree ? ButtonLook.Green : ButtonLook.Blue, Texts.Get(isFree ? "txtFreeMoves" : "txtWinMoves"),
            OnSpinButtonPress, buttonSize - new Vector2(HelpSize + 8, 0))
        { Icon = "icons/spin", Delay = 0 });
        wheel.Position += new Vector2(-HelpSize / 2 - 4, 0);
        var help = new RoundButton(choices, "ui/round-plain", HelpSize, OnSpinHelpButtonClick);
        help.Place(At.Top, (buttonSize.X - HelpSize) / 2, wheel.Position.Y);
        _ = new UiText(help.Face, "?", Ink.Count) { Hugs = true };
        if (!isFree)
            AddCountdown(choices, wheel.Position.Y - 72);

        TextButton Add(TextButton button)
        {
            button.Place(At.Top, 0, y);
            y -= ButtonStep;
            return button;
        }
    }

    /// <summary>When the time is over, the button tells at once that the next spin is free.</summary>
    private void AddCountdown(UiRect choices, float y)
    {
        var text = new Label(choices, Written(), Ink.Plain, new(Panel.ContentWidth, 40)).Place(At.Top, 0, y);
        text.Every(1, 1, () =>
        {
            if (SpinTimer.Left > TimeSpan.Zero)
                text.Text = Written();
            else
                After(0, Rebuild);
        });

        static string Written() => Texts.Get("txtNextFreeSpin").Replace(
            "##:##:##", Numbers.Clock(SpinTimer.Left), StringComparison.Ordinal);
    }
}
