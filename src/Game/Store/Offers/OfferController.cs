using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Purchases;

namespace Marrowbloom.Game.Store.Offers;

/// <summary>
/// The player's dynamic offer while the game runs: announced by a countdown, then on sale until its time is up or it
/// was bought five times. <see cref="OfferChoice"/> finds it in the cloud.
/// </summary>
public sealed class OfferController : Singleton<OfferController>
{
    public const int MaxOfferPopupShowCount = 2;
    public const int MaxOfferPurchaseCount = 5;

    private const string Change = "change";

    // the offer's date, " " and its purchases: the cloud's count misses those that it has not heard of
    private static readonly OwnPreference<string> Purchases = new("OfferPurchases", "");
    private static readonly Preference<bool> PurchaseStatus = new("PurchaseStatus", false);

    private string _offerDate = "";

    public OfferController()
    {
        Clock = new Countdown(this);
    }

    public Signal OnOfferCountDownStarted { get; } = new();

    public Signal OnOfferCountDownCompleted { get; } = new();

    public Signal OnOfferStarted { get; } = new();

    public Signal OnOfferCompleted { get; } = new();

    /// <summary>The offer that runs, or ran last.</summary>
    public DynamicOfferDetails? Offer { get; private set; }

    public bool IsOfferCountDownStarted { get; private set; }

    public bool IsOfferAvailable { get; private set; }

    /// <summary>Until the offer begins, and then until it ends.</summary>
    public Countdown Clock { get; }

    /// <summary>Popups of this play session.</summary>
    public int CurrentOfferShowCount { get; set; }

    public int CurrentPurchaseCount { get; private set; }

    /// <summary>What can be bought now.</summary>
    public IReadOnlyList<SkuData> Products => IsOfferAvailable ? Offer!.Products : [];

    public string GetOfferTitle() =>
        LocaleManager.Instance.CurrentLocale == Locale.English && Offer is { Title.Length: > 0 }
            ? Offer.Title
            : Texts.Get("txtOfferTitle");

    public OfferShowing ShowingAt(OfferPurchasedFrom screen, bool isPopupClicked = false) =>
        new(_offerDate, Offer?.DynamoDBName ?? "", screen, isPopupClicked);

    /// <summary>One of the offer's products, by even odds, where there is room for one only.</summary>
    public SkuData? PickProduct() => Products.Count > 0 ? Host.Effects.Pick(Products) : null;

    /// <summary>Runs an offer from where it stands now.</summary>
    /// <param name="offer">What is offered.</param>
    /// <param name="offerDate">The day on which the player got it.</param>
    /// <param name="untilStart">Below zero: it has begun so long ago.</param>
    /// <param name="purchases">How often it was bought, as far as the cloud knows.</param>
    public void Run(DynamicOfferDetails offer, string offerDate, TimeSpan untilStart, int purchases = 0)
    {
        Cancel(Change);
        (Offer, _offerDate) = (offer, offerDate);
        CurrentPurchaseCount = Math.Max(purchases, StoredPurchases(offerDate));
        if (untilStart <= TimeSpan.Zero)
        {
            EndCountDown();
            Start(untilStart + offer.OfferTime);
            return;
        }

        Clock.Start(untilStart);
        (IsOfferCountDownStarted, IsOfferAvailable) = (true, false);
        OnOfferCountDownStarted.Emit();
    }

    /// <summary>Ends the offer in whichever phase it is.</summary>
    public void ResetOfferData()
    {
        Cancel(Change);
        Clock.Stop();
        EndCountDown();
        IsOfferAvailable = false;
        OnOfferCompleted.Emit();
    }

    /// <summary>Counts a purchase towards the offer that it was made in, which need not be loaded.</summary>
    internal void UpdateOfferPurchaseCount(OfferShowing showing)
    {
        var isThisOffer = showing.OfferDate == _offerDate;
        var count = 1 + (isThisOffer ? CurrentPurchaseCount : StoredPurchases(showing.OfferDate));
        PurchaseStatus.Value = true;
        if (isThisOffer || !IsOfferAvailable)
            Purchases.Value = $"{showing.OfferDate} {StoredText.Of(count)}";
        if (!isThisOffer)
            return;
        CurrentPurchaseCount = count;
        if (IsOfferAvailable && count >= MaxOfferPurchaseCount)
            ResetOfferData();
    }

    protected override void OnShow() => Listen(Clock.Ended, () =>
    {
        if (!IsOfferCountDownStarted)
        {
            ResetOfferData();
            return;
        }

        EndCountDown();
        After(0.5, () => Start(Offer!.OfferTime), Change);
    });

    private static int StoredPurchases(string offerDate) =>
        Purchases.Value.Split(' ') is [var date, var count] && date == offerDate ? StoredText.Whole(count) : 0;

    private void EndCountDown()
    {
        if (!IsOfferCountDownStarted)
            return;
        IsOfferCountDownStarted = false;
        OnOfferCountDownCompleted.Emit();
    }

    private void Start(TimeSpan left)
    {
        if (left <= TimeSpan.Zero || CurrentPurchaseCount >= MaxOfferPurchaseCount)
        {
            ResetOfferData();
            return;
        }

        Clock.Start(left);
        IsOfferAvailable = true;
        OnOfferStarted.Emit();
    }
}
