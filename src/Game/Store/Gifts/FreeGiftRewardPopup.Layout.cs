using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Particles;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Gifts;

public sealed partial class FreeGiftRewardPopup
{
    private static readonly Spray Confetti = new()
    {
        Pictures = ["ui/star-full", "ui/coin"],
        Count = 24,
        Life = (0.7f, 1.3f),
        Speed = (220, 520),
        Angle = (20, 160),
        Gravity = new(0, -620),
        Size = (16, 34),
        Spin = (-300, 300),
    };

    private UiRect _root = null!;
    private UiImage _gift = null!;
    private TextButton _great = null!;
    private CoinCounter _coins = null!;
    private bool _isOver;

    protected override void Build(UiRect root)
    {
        _root = root;
        var panel = new Panel(root, new(Panel.Width, 610), Texts.Get("txtGiftForYou"), canClose: false);
        _gift = new UiImage(panel, "ui/gift") { Size = new(230), Pivot = new(0.5f, 0.1f) }.Place(At.Top, 0, -320);
        new Label(panel, Texts.Get("txt_coins_TB", CoinsToAdd), Ink.BigNumber, new(Panel.ContentWidth, 110))
            .Place(At.Top, 0, -392);
        _great = new TextButton(panel, ButtonLook.Green, Texts.Get("txtGreat"), Close, TextButton.Main) { Delay = 0, IsOn = _isOver }
            .Place(At.Bottom, 0, Panel.MainButtonHeight);
        _coins = new CoinCounter(root).Place(At.Top, 0, -50);
    }

    /// <summary>The button comes when it takes taps, not before.</summary>
    private void ShowButton()
    {
        _isOver = _great.IsOn = true;
        _great.Scale = new(0.01f);
        _great.ScaleTo(1, 0.3).SetEase(Ease.OutBack);
    }

    private void Burst()
    {
        _gift.Punch(new(0.3f), 0.6, swings: 2);
        var burst = new SprayObject(_gift, Confetti) { Position = new(0, 110) };
        burst.After(1.5, burst.Destroy);
    }

    private void SendCoin()
    {
        var coin = new UiImage(_root, "ui/coin") { Size = new(62) };
        var (from, to) = (_gift.ToWorld(new(0, 100)), _coins.ToWorld(new(-_coins.Size.X / 2 + 14, 2)));
        coin.WorldPosition = from;
        // each in an arc of its own
        var bend = new Vector2(Host.Effects.Next(0.2f, 0.6f) * (to.Y - from.Y), 0);
        coin.MoveAlong(new EvenPath(from, (from + to) / 2 + bend, to), 0.5, isWorld: true).SetEase(Ease.InSine).OnEnd(() =>
        {
            Host.Sound.Play("coincollectSound");
            coin.Destroy();
        });
    }
}
