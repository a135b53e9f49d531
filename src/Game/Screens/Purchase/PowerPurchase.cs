using Marrowbloom.Board;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Purchase;

/// <summary>Offers one pack of a power or booster outside levels, or tells that a new one has opened.</summary>
public sealed class PowerPurchase : Window, INamedWindow
{
    public const string UnlockedName = "PowerUnlocked";

    private bool _isBuyPower;
    private Pet _cat = null!;
    private Pet _rabbit = null!;

    public static string ScreenName => "PowerPurchase";

    /// <summary>The power's number in the profile.</summary>
    public int PowerId { get; set; } = 1;

    /// <summary>False: the power has just opened, and nothing is sold.</summary>
    public bool IsPowerPurchase { get; set; } = true;

    public override bool ShowsCounters => IsPowerPurchase;

    protected override void Build(UiRect root)
    {
        var offer = PowerPrices.Pack(PowerId);
        var title = Texts.Get($"{(IsPowerPurchase ? "txt_pwrPurchseTitle" : "txt_pwrUnlockedTitle")}{PowerId}");
        if (!IsPowerPurchase)
            Petals.Shower(Petals.Air(root), new(0, 120));
        var column = new Sheet(root, title).About;
        var room = column.Room(250);
        var count = IsPowerPurchase ? Numbers.Wide(offer.Count) : "";
        var picture = new CountedPicture(room, PowerPictures.Of(PowerId), IsPowerPurchase ? 250 : 190, count);
        Motion.AddPop(picture);
        if (PowerId <= (int)PanelPower.VerticalRocket)
            column.Text(Texts.Get($"txt_pwrPurchse{PowerId}"), Ink.Heading, mostHeight: 110);
        if (IsPowerPurchase)
        {
            _ = new TextButton(column, ButtonLook.Orange, "", OnBuy, TextButton.Main) { Price = offer.Coins };
            CoinCounter.AddTo(root);
        }
        else
        {
            _cat = Pet.Cat(room, 130).Place(At.Left, 72, -30);
            _rabbit = Pet.Rabbit(room, 130).Place(At.Right, -72, -30);
            column.Main("txtGreat", Close);
        }
    }

    protected override void OnShown()
    {
        if (!IsPowerPurchase)
            Run(SetWhistleAnimation());
    }

    private IEnumerator<Wait> SetWhistleAnimation()
    {
        Host.Sound.Play("Congratulation");
        yield return Wait.Seconds(1.5);
        _rabbit.Play("Rabbit_Reward_Whistle");
        yield return Wait.Seconds(0.3);
        _cat.Play("Cat_Reward_Whistle", "rabbitWhistleSound");
    }

    private void OnBuy()
    {
        if (_isBuyPower)
            return;
        var offer = PowerPrices.Pack(PowerId);
        if (!UserProfile.DeductCoins(offer.Coins, shouldUpdateAWS: false))
        {
            OpenGoldShop();
            return;
        }

        _isBuyPower = true;
        InputController.DisableInputForDelay(0.5);
        Analytics.LogVirtualCurrencySpent($"Power {PowerId}", offer.Coins);
        UserProfile.AddPowers(PowerId, offer.Count);
        After(0.3, Close);
    }

    // it lies above this window and leads back to it, unless it has sold the power
    private void OpenGoldShop()
    {
        var reason = ScreenPreferences.PowerPurchasePowerId.Value = $"powerPurchase{PowerId}";
        StackManager.Instance.Open<IGoldShop>(shop => shop.LastScreen = reason);
        Listen(StackManager.Instance.ShoppingEnded, () =>
        {
            if (UserProfile.GetPowerCount(PowerId) > 0)
                Close();
        });
    }
}
