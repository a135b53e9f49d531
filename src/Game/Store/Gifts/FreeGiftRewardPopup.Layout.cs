using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Gifts;

public sealed partial class FreeGiftRewardPopup
{
    private UiRect _root = null!;
    private GiftBox _gift = null!;
    private CoinCounter _coins = null!;
    private bool _isOpened;

    protected override void Build(UiRect root)
    {
        _root = root;
        var sheet = new Sheet(root, Texts.Get("txtGiftForYou"), canClose: false);
        _gift = new GiftBox(sheet.About.Room(270), 230, _isOpened).Place(At.Bottom, 0, 20);
        Sunburst.Behind(root, sheet);
        _ = new Label(sheet.About, Texts.Get("txt_coins_TB", CoinsToAdd), Ink.BigNumber, new(Panel.ContentWidth, 110));
        var room = sheet.About.Room(TextButton.Main.Y);
        new TextButton(room, ButtonLook.Green, Texts.Get("txtGreat"), Close, TextButton.Main) { Delay = 0 }
            .AwaitInput();
        _coins = CoinCounter.AddTo(root);
    }

    private void Burst()
    {
        _isOpened = true;
        _gift.Open();
        Petals.Coins(_gift, new(0, 110));
    }

    private void SendCoin()
    {
        var coin = new UiImage(_root, "ui/coin") { Size = new(62), WorldPosition = _gift.ToWorld(new(0, 100)) };
        coin.RiseTo(_coins.IconPlace, 0.5, swerve: Host.Effects.Next(0.2f, 0.6f)).SetEase(Ease.InSine).OnEnd(() =>
        {
            Host.Sound.Play("coincollectSound");
            coin.Destroy();
        });
    }
}
