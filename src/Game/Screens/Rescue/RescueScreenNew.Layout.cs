using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Wheel;

namespace Marrowbloom.Game.Screens.Rescue;

public sealed partial class RescueScreenNew
{
    private readonly List<GameObject> _stakePictures = [];

    protected override void Build(UiRect root)
    {
        var isClose = ObjectivesLeft < Far;
        var rows = (isClose ? 1 : 0) + (_stakes.Count > 0 ? 1 : 0);
        var buttons = HasVideo ? 3 : 2;
        var aboutHeight = 236 + rows * 134;
        var size = IsPortrait ? new(Panel.Width, Panel.ContentTop + aboutHeight + 24 + buttons * 122 + 34) : Panel.Wide;
        var panel = new Panel(root, size, Texts.Get(isClose ? "txt_soclose" : "txt_outmoves"));
        var (about, choices) = panel.Split(aboutHeight);
        new RoundButton(panel, "ui/round-plain", 76, OnMinimizeButtonPress, "ui/arrow") { Delay = 0.3 }.Place(At.TopLeft, 18, -20);

        new Marlo(about, "sad", 210).Place(At.Top, 0, IsPortrait ? -206 : -290 + rows * 30);
        var y = IsPortrait ? -290 : -370 + rows * 30;
        if (isClose)
        {
            var goals = (_level?.Objectives ?? []).Select(goal => (goal.Icon, goal.Left > 0 ? Numbers.Narrow(goal.Left) : null));
            new RewardRow(about, Panel.ContentWidth, [.. goals]).Place(At.Top, 0, y);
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
        new CoinCounter(root).Place(At.TopLeft, 160, -48);
        if (LifeController.Instance is { IsInfiniteTimer: false, LivesCount: < 2 })
            new LivesCounter(root).Place(At.TopLeft, 380, -48);
    }

    private void BuildChoices(UiRect choices, int count)
    {
        var buttonSize = new System.Numerics.Vector2(442, 100);
        var y = IsPortrait ? -74f : -choices.Size.Y / 2 + (count - 1) * 66 + 46;
        Add(new TextButton(choices, ButtonLook.Orange, Texts.Get("txtMovesPlus", MovesForCoins), OnPlayOnButtonPress, buttonSize)
        { Price = CoinsToRescue, Delay = 0, BlockTime = 2 });
        if (HasVideo)
        {
            Add(new TextButton(choices, ButtonLook.Blue, Texts.Get("txtMovesPlus", MovesForVideo), OnWatchButtonPress, buttonSize)
            { Icon = "icons/video", Delay = 0 });
        }

        var isFree = SpinTimer.Left == TimeSpan.Zero;
        var wheel = Add(new TextButton(
            choices, isFree ? ButtonLook.Green : ButtonLook.Blue, Texts.Get(isFree ? "txtFreeMoves" : "txtWinMoves"),
            OnSpinButtonPress, buttonSize)
        { Icon = "icons/spin", Delay = 0 });
        if (!isFree)
            AddCountdown(wheel);

        TextButton Add(TextButton button)
        {
            button.Place(At.Top, 0, y);
            y -= 122;
            return button;
        }
    }

    /// <summary>When the time is over, the button tells at once that the next spin is free.</summary>
    private void AddCountdown(TextButton wheel)
    {
        var text = new Label(wheel, Written(), Ink.Plain, new(420, 40)).Place(At.Bottom, 0, -14);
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
