using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Selling;

namespace Marrowbloom.Game.Store.Results;

/// <summary>
/// Base of the windows after a purchase: a bag shakes and opens, and shows what the player has by now.
/// </summary>
public abstract class SuccessWindow : Window, ISellingWindow
{
    private const int CoinSteps = 8;

    private UiImage _bag = null!;
    private UiImage _rays = null!;
    private UiText _balance = null!;
    private int _step;
    private bool _isOpened;

    public override bool ShowsCounters => true;

    protected abstract int Coins { get; }

    protected abstract IReadOnlyList<PurchaseRewards> Extras { get; }

    private string BagPicture => !_isOpened ? "shop/bag-shut" : Coins > 0 ? "shop/bag-open" : "shop/bundle-2";

    // an empty purse has no number
    private string Balance =>
        UserProfile.CoinBalance.Plus(_step < CoinSteps ? Coins / CoinSteps * _step - Coins : 0) is > 0 and var coins
            ? Numbers.Narrow(coins)
            : "";

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtThanksWatch"));
        var stage = sheet.About.Stage(new(340, 300));
        _rays = new Shine(stage, 380, Shine.OfShop);
        _rays.Scale = new(_isOpened ? 1 : 0);
        _bag = new UiImage(stage, BagPicture) { Size = new(300, 264), Pivot = new(0.5f, 0.06f) }
            .Place(At.Bottom, 0, 34);
        var counter = new UiImage(sheet.About, "ui/counter") { Size = new(230, 56) };
        new UiImage(counter, "ui/coin") { Size = new(62) }.Place(At.Left, 14, 2);
        _balance = new UiText(counter, Balance, Ink.Heading) { Size = new(150, 50), LeastSize = 24 }
            .Place(At.Middle, 18, 1);

        var choices = sheet.Choices;
        if (Coins > 0)
            _ = new Label(choices, $"+{Numbers.Wide(Coins)}", Ink.BigNumber, new(Panel.ContentWidth, 110));
        if (Extras.Count > 0)
            GoodsGrid.AddTo(choices, Extras);
        choices.Main("ok", Close).Breathe();
    }

    protected override void OnOpening()
    {
        InputController.DisableInputForDelay(1);
        After(0, () => Run(OpenTheBag()));
    }

    /// <summary>The bag bursts open.</summary>
    protected virtual void OnBurst()
    {
    }

    private IEnumerator<Wait> OpenTheBag()
    {
        yield return Wait.Seconds(1);
        Host.Sound.Play("shakeSound");
        yield return Wait.Seconds(0.2);
        _bag.ShakeTurned(9, 0.8);
        yield return Wait.Seconds(0.8);
        _isOpened = true;
        OnBurst();
        _bag.Sprite = Host.Assets.Sprite(BagPicture);
        _bag.Punch(new(0.2f), 0.5, swings: 2);
        _rays.ScaleTo(1, 0.3).SetEase(Ease.OutBack);
        Petals.Coins(_bag, new(0, 170));
        while (_step++ < CoinSteps)
        {
            _balance.Text = Balance;
            if (Coins > 0)
                Host.Sound.Play("CoinCollectSound");
            yield return Wait.Seconds(0.11);
        }
    }
}
