using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Wheel;

namespace Marrowbloom.Game.Screens.Rescue;

public sealed partial class RescueScreenNew
{
    /// <summary>The size of the buttons for all other ways to go on: the offer itself matters most.</summary>
    public static readonly Vector2 OtherWay = new(380, 84);

    private const float HelpSize = 72;

    private readonly List<GameObject> _stakePictures = [];

    protected override void Build(UiRect root)
    {
        var isLittleLeft = ObjectivesLeft < Much;
        var sheet = new Sheet(root, Texts.Get(
            isLittleLeft ? "txt_soclose" : _isOutOfMoves ? "txt_outmoves" : "txtPlayOn"));
        var minimize = new RoundButton(sheet, "ui/round-plain", 76, OnMinimizeButtonPress).Place(At.TopLeft, 18, -20);
        _ = new UiImage(minimize.Face, "ui/arrow") { Size = new(52), Turn = -90 };

        var other = WindowPlaces.Instance.InPlaceOfGoals.FirstShown();
        // he makes room when both the goals and the stakes are shown
        if (_stakes.IsEmpty || (other is null && !isLittleLeft))
            sheet.About.Marlo("sad", 210);
        if (other is null && isLittleLeft)
            _ = new RewardRow(sheet.About, Panel.ContentWidth, _level?.Unmet ?? []);
        _stakePictures.Clear();
        if (!_stakes.IsEmpty)
        {
            sheet.About.Text(Texts.Get(_stakes.TextId), Ink.Heading, mostHeight: 110);
            var row = new RewardRow(sheet.About, Panel.ContentWidth, _stakes.Pictures);
            _stakePictures.AddRange(row.Children.OfType<UiRect>());
        }

        // an event's own row, such as a trophy's powers, would be lost as well: it stands among the stakes
        other?.Build(sheet.About);
        foreach (var stake in _stakePictures.Take(_stakesGone))
            stake.Alpha = 0;

        BuildChoices(sheet.Choices);
        WindowPlaces.Instance.Offer.AddTo(sheet, sheet.Choices);
        CoinCounter.AddTo(root);
        if (LifeController.Instance is { IsInfiniteTimer: false, LivesCount: 1 })
            new LivesCounter(root).Place(At.TopLeft, 380, -48);
    }

    private void BuildChoices(SheetColumn choices)
    {
        new TextButton(
            choices, ButtonLook.Orange, Texts.Get("txtMovesPlus", MovesForCoins), OnPlayOnButtonPress, new(480, 132))
        {
            Price = CoinsToRescue,
            Delay = 0,
        }.Breathe();
        var size = OtherWay;
        var others = WindowPlaces.Instance.OtherWaysToGoOn;
        foreach (var other in others.Shown())
            other.Build(choices);
        SheetPlaces.Follow(choices, [.. others]);

        var isFree = SpinTimer.Left == TimeSpan.Zero;
        var row = choices.Row(size.Y, gap: 8);
        _ = new TextButton(
            row, ButtonLook.Blue, Texts.Get(isFree ? "txtFreeMoves" : "txtWinMoves"),
            OnSpinButtonPress, size - new Vector2(HelpSize + row.Gap, 0))
        {
            Icon = isFree ? "icons/spin" : "",
            Price = isFree ? 0 : RemoteConfig.Instance.SpinPurchaseCoin,
            Delay = 0,
        };
        var help = new RoundButton(row, "ui/round-plain", HelpSize, OnSpinHelpButtonClick);
        _ = new UiText(help.Face, "?", Ink.Count) { Hugs = true };
        if (!isFree)
            AddCountdown(choices);
    }

    /// <summary>When the time is over, the button tells at once that the next spin is free.</summary>
    private void AddCountdown(SheetColumn choices)
    {
        var text = new Label(choices, Written(), Ink.Plain, new(Panel.ContentWidth, 40));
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
