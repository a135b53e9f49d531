/*
 * Draws the daily box screen in its two states, the shelf of boxes and the prize card. Build draws
 * the state that the fields describe and can run again midway, because _chosen, _shown, _hasGrown
 * and _isOver outlive the parts it makes. ShowChoice, Uncover and ShowPrize carry the built parts
 * onward without a rebuild. ShowPrize destroys the sheet with its boxes, so it has to come last.
 */
using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Daily;

public sealed partial class DailyRewards
{
    private const float Cell = 160;
    private const float BoxSize = 140;
    private const float BoardDrop = 66;

    private readonly GatedButton[] _boxes = new GatedButton[Boxes];

    private UiRect _root = null!;
    private Sheet _sheet = null!;
    private UiImage _shelf = null!;
    private Label _request = null!;
    private PointingHand? _hand;
    /// <summary>
    /// Keeps a second Build from playing the boxes' entrance again.
    /// </summary>
    private bool _hasGrown;

    private static string BoxPicture(int box, bool isOpen) => $"icons/daily-{box + 1}-{(isOpen ? "open" : "closed")}";

    /// <summary>
    /// Boxes count from the top left, row by row, with y pointing up: box 0 lies at (-160, 174),
    /// box 4 at (0, 14) and box 8 at (160, -146).
    /// </summary>
    private static Vector2 PlaceOf(int box) => new Vector2(box % 3 - 1, 1 - box / 3) * Cell + new Vector2(0, 14);

    private static void GrowIn(UiRect part, double delay = 0)
    {
        // Shrunk at once, not after the delay, so that a part is hardly seen until its turn comes.
        part.Scale = new(0.01f);
        part.ScaleTo(1, 0.35).SetEase(Ease.OutBack).SetDelay(delay);
    }

    protected override void Build(UiRect root)
    {
        _root = root;
        // Once it is over only the card is built; no sheet or boxes are made for ShowChoice or
        // Uncover to work on.
        if (_isOver)
        {
            BuildPrize();
            return;
        }

        _sheet = new Sheet(root, Texts.Get("txtDailyGift"), canClose: false);
        _sheet.About.Marlo("greeting", 190);
        _request = _sheet.About.Text(Texts.Get("txtTapGift"), mostHeight: 120);
        _shelf = _sheet.Choices.Well(3 * Cell + 36);
        for (var row = 0; row < 3; row++)
        {
            // 3 * row is the row's first box, which gives its height: 174, 14 and -146 put the
            // boards at 108, -52 and -212.
            new UiImage(_shelf, "shop/shelf") { Size = new(_shelf.Size.X + 12, 48) }
                .Place(At.Middle, 0, PlaceOf(3 * row).Y - BoardDrop);
        }

        for (var i = 0; i < Boxes; i++)
        {
            // A copy for each turn. The click handler runs after the loop, when i itself would be
            // Boxes for every button.
            var box = i;
            _boxes[box] = new GatedButton(_shelf, BoxPicture(box, _chosen == box), new(BoxSize),
                () => OnBoxpressed(box))
            { Delay = 0, Position = PlaceOf(box) };
            // One after another: box 0 starts after 0.2 seconds, box 8 after 0.68.
            if (!_hasGrown)
                GrowIn(_boxes[box], 0.2 + 0.06 * box);
            // Boxes that were uncovered before a rebuild get their content back, without the
            // entrance and sparks of Uncover.
            if (_shown[box] is { } kind)
                AddContent(box, kind);
        }

        _hasGrown = true;
        _hand = _hasHand ? new PointingHand(_shelf, new(14, -8), 130) : null;
    }

    private void ShowChoice(int box)
    {
        _hand?.Destroy();
        _request.FadeTo(0.35f, 0.3);
        _shelf.Shake(new(14, 14), 0.3, swings: 5);
        _boxes[box].Face.Sprite = Host.Assets.Sprite(BoxPicture(box, isOpen: true));
        // Made the last sibling, so that the prize and its shine of 280, wider than a cell of 160,
        // lie over the neighbouring boxes.
        _boxes[box].SetSiblingIndex(int.MaxValue);
    }

    private void Uncover(int box, GameRewardType kind)
    {
        // Noted as well as drawn, so that a later Build can put it back.
        _shown[box] = kind;
        var content = AddContent(box, kind);
        GrowIn(content);
        if (box == _chosen)
            content.SlideFrom(new(0, -50));
        Petals.Spark(content);
    }

    // what was not chosen stays small and pale
    private UiRect AddContent(int box, GameRewardType kind)
    {
        var (button, isWon) = (_boxes[box], box == _chosen);
        button.Face.Sprite = Host.Assets.Sprite(BoxPicture(box, isOpen: true));
        if (!isWon)
        {
            button.Face.Alpha = 0.55f;
            return new UiImage(button, RewardPictures.Of(kind)) { Size = new(80), Position = new(0, 20), Alpha = 0.8f };
        }

        var prize = new UiRect(button, "Prize") { Position = new(0, 52) };
        _ = new Shine(prize, 280, Shine.OfShop);
        _ = new UiImage(prize, RewardPictures.Of(kind)) { Size = new(132) };
        // Endless lives come in units of 30 minutes: a value of 1 shows as 30, 2 as 60.
        var amount = kind == GameRewardType.InfiniteLife
            ? Texts.Get("txtMinutesShort", 30 * _reward.Value)
            : Numbers.Narrow(_reward.Value);
        _ = new Label(prize, amount, Ink.Count with { Size = 48 }, new(Cell, 60)) { Position = new(0, -72) };
        return prize;
    }

    /// <summary>
    /// Moves the root's scale into its size before the card is built. A root 1000 wide at scale 0.8
    /// becomes 800 wide at scale 1, and the sheet takes on the 0.8, so that it keeps its look while
    /// it fades.
    /// </summary>
    private void ShowPrize()
    {
        // the boxes may have needed a smaller window than the prize does
        (_sheet.Scale, _sheet.Position) = (_sheet.Scale * _root.Scale, _sheet.Position * _root.Scale);
        (_root.Size, _root.Scale) = (_root.Size * _root.Scale, Vector2.One);
        _sheet.FadeTo(0, 0.3).OnEnd(_sheet.Destroy);
        var card = BuildPrize();
        card.Scale = new(0.3f);
        card.ScaleTo(1, 0.45).SetEase(Ease.OutBack);
        Petals.Shower(_root, Vector2.Zero);
    }

    /// <summary>
    /// Serves both Build, which leaves the card as it is, and ShowPrize, which lets the returned
    /// card grow in.
    /// </summary>
    private UiRect BuildPrize()
    {
        var card = new UiRect(_root, "Prize") { Size = new(600, 700) };
        var picture = new UiImage(card, RewardPictures.Of(_reward.Id)) { Size = new(230) }.Place(At.Top, 0, -150);
        Sunburst.Behind(_root, picture);
        var name = _reward.Id switch
        {
            GameRewardType.InfiniteLife => Texts.Get("txt_daily_lives"),
            GameRewardType.Coin => Texts.Get("txt_coins_TB", _reward.Value),
            _ => Texts.Get($"txt_pwrPurchseTitle{(int)_reward.Id}"),
        };
        new Label(card, name, Ink.WindowTitle, new(590, 140)).Place(At.Top, 0, -336);
        new Label(card, Texts.Get(_tomorrowId), Ink.Rimmed(42, 4.5f, Ink.Plum), new(560, 110), isLong: true)
            .Place(At.Top, 0, -470);
        var buttons = new UiRow(card) { Size = new(0, TextButton.Main.Y), Gap = 16 }.Place(At.Bottom, 0, 80);
        // A card built again after sharing has no share button.
        if (Sharing.IsOffered && !_wasShared)
            ShareButton.Add(buttons, OnFbShareClick);
        _ = new TextButton(buttons, ButtonLook.Green, Texts.Get("txtGreat"), Close, TextButton.Main);
        // Hangs on the root and not on the card, so it keeps to the window's corner and doesn't
        // grow with the card.
        new RoundButton(_root, "ui/round-close", 76, Close).Place(At.TopRight, -56, -56);
        return card;
    }
}
