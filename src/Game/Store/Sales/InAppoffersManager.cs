using System.Globalization;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Sales;

/// <summary>
/// The super sale: once on a device, two days of a very good price for a player who knows the shop, keeps coming back,
/// is stuck on a level and has bought once at most.
/// </summary>
public sealed class InAppoffersManager : Singleton<InAppoffersManager>
{
    public const int OfferTimeout = 172800;

    private const int SessionTimeOut = 120;
    private const int RetryCountToCheck = 5;

    /// <summary>True once the player has seen a shop.</summary>
    public static readonly Preference<bool> NotEnoughConditionTriggerd = new("NotEnoughConditionTriggerd", false);

    private static readonly Preference<int> OfferFinishedFor = new("offerFinishedFor", 0);
    private static readonly Preference<int> Sessions = new("sessionCountForInappOffer", 0);
    private static readonly Preference<string> LastSessionTimeStamp = new("LastSessionTimeStamp", "0");

    private static readonly Kind NonPaying =
        new(1, "com.frostvale.tiles.3.puzzle.specialoffer02", Sessions: 5, new("nonPayingOfferStartTime", "0"));

    private static readonly Kind Paying =
        new(2, "com.frostvale.tiles.3.puzzle.specialoffer01", Sessions: 7, new("payingOfferStartTime", "0"));

    public static IEnumerable<string> Skus => [Paying.Sku, NonPaying.Sku];

    /// <summary>Whether a sale runs, and of which kind: 1 for who never paid, 2 for who did.</summary>
    public Signal<(bool IsOpen, int Kind)> InAppOfferStatus { get; } = new();

    public int SessionCount => Sessions.Value;

    public SkuData? Product =>
        GoodsCatalogue.GetSkuDataForKey((IsOfferActive() == NonPaying.Number ? NonPaying : Paying).Sku);

    public TimeSpan Left => TimeSpan.FromSeconds(Started is { } kind ? OfferTimeout - Since(kind.StartTime) : 0);

    private static bool IsCounting => NotEnoughConditionTriggerd.Value && OfferFinishedFor.Value == 0;

    private static Kind? Started =>
        Array.Find([Paying, NonPaying], kind => MomentKind.Past.Read(kind.StartTime.Value) is not null);

    private static Kind? Fitting =>
        ProfilePreferences.TotalInAppCount.Value switch { 0 => NonPaying, 1 => Paying, _ => null };

    private long Now => new DateTimeOffset(Host.Clock.Utc).ToUnixTimeSeconds();

    /// <summary>The kind of the sale that runs; 0: none.</summary>
    public int IsOfferActive() =>
        OfferFinishedFor.Value == 0 && Started is { } kind && Since(kind.StartTime) < OfferTimeout ? kind.Number : 0;

    /// <summary>Ends a sale whose time is up, or begins one that is due.</summary>
    public void CheckOffers()
    {
        if (Constants.WithCreator || !Gateway.HasStore || !IsCounting)
            return;
        if (Started is { } running)
        {
            var isOver = Since(running.StartTime) > OfferTimeout;
            if (isOver)
                OfferFinishedFor.Value = running.Number;
            InAppOfferStatus.Emit((!isOver, running.Number));
            return;
        }

        if (SessionCount >= Fitting?.Sessions && UserProfile.LastLevelRetry >= RetryCountToCheck)
            StartOffer();
    }

    internal void StartOffer()
    {
        if (Fitting is { } kind)
            Stamp(kind.StartTime);
    }

    internal void OnOfferinappDone(SkuData product)
    {
        OfferFinishedFor.Value = (product.Sku == Paying.Sku ? Paying : NonPaying).Number;
        InAppOfferStatus.Emit((false, OfferFinishedFor.Value));
    }

    protected override void OnShow()
    {
        After(0.5, CalculateSession);
        After(0.7, CheckOffers);
        Listen(Host.Resumed, CalculateSession);
        Listen(Host.Paused, () => Stamp(LastSessionTimeStamp));
    }

    private void CalculateSession()
    {
        if (IsCounting && Since(LastSessionTimeStamp) > SessionTimeOut)
            Sessions.Value++;
    }

    private void Stamp(Preference<string> moment) => moment.Value = Now.ToString(CultureInfo.InvariantCulture);

    private long Since(Preference<string> moment) =>
        (long)(Host.Clock.Utc - (MomentKind.Past.Read(moment.Value) ?? DateTime.UnixEpoch)).TotalSeconds;

    private sealed record Kind(int Number, string Sku, int Sessions, Preference<string> StartTime);
}
