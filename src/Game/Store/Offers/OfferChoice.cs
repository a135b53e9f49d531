/*
 * Keeps the id and date of the player's dynamic offer and moves them between the profile's row,
 * the offer tables and OfferController. Resume takes them from the profile and, if an offer is
 * live, has it loaded; it is then announced for the first time or run from its stored start.
 * CheckForOffer, given the purchase history, lets OfferRule choose an offer if Resume has left the
 * flag up. Both call FollowPlayer first, so that no state of another player is carried over.
 */
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Content;
using Marrowbloom.Game.Cloud.Records;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Offers;

/// <summary>
/// Which dynamic offer is the player's. Its id and date travel in the profile's row; each sync resumes it, or chooses a
/// new one when the last is long enough ago.
/// </summary>
public sealed class OfferChoice : Singleton<OfferChoice>
{
    // added to the id of an offer that has ended
    private const int Ended = 100;
    private const string NoDate = "NA";

    private string _player = "";
    private bool _doCheckForOffer = true;

    public int UserOfferId { get; private set; }

    public string DateForOfferTableRangeKey { get; private set; } = NoDate;

    /// <summary>
    /// An id of -1 (no step of the rule fits) or 0 (none chosen) is no offer, nor is one that has
    /// ended: 15 becomes 115.
    /// </summary>
    private bool HasOffer => UserOfferId is > 0 and < Ended;

    private static bool MayRun => Gateway.HasStore && !UserProfile.SpecialEventAvailable;

    /// <summary>The sync has read the profile's row.</summary>
    internal void Resume(Row profile)
    {
        FollowPlayer();
        // a choice of this run may not have reached the row yet
        if (!HasOffer || profile.Text("UserOfferStartDate") == DateForOfferTableRangeKey)
        {
            UserOfferId = profile.Int("UserOfferId");
            DateForOfferTableRangeKey = CloudCall.Or(profile.Text("UserOfferStartDate"), NoDate);
        }

        // A new choice needs both: no live offer, and a last date further back than the cap.
        _doCheckForOffer = !HasOffer && IsPastCap(DateForOfferTableRangeKey);
        if (HasOffer && MayRun)
            GetUserOfferData();
    }

    /// <summary>Ends what ran for another player.</summary>
    internal void FollowPlayer()
    {
        if (_player == UserProfile.UniqueId)
            return;
        // The reset emits OnOfferCompleted, whose handler below raises the id by Ended. The fields
        // are cleared after that, so the new player starts from 0 and "NA".
        if (HasOffer)
            OfferController.Instance.ResetOfferData();
        (_player, _doCheckForOffer) = (UserProfile.UniqueId, true);
        (UserOfferId, DateForOfferTableRangeKey) = (0, NoDate);
    }

    /// <summary>What the profile's row is to hold; nothing while the row of this player has not been read.</summary>
    internal Value? ForRow(Value value) => _player == UserProfile.UniqueId ? value : default(Value?);

    /// <summary>The sync has read what the player has bought.</summary>
    internal void CheckForOffer(IReadOnlyList<string> history)
    {
        FollowPlayer();
        // What the catalogue does not know drops out and counts neither as a price nor as a
        // purchase. The order of the history is kept, because OfferRule looks at the last ones.
        decimal[] prices =
            [.. history.Select(GoodsCatalogue.GetSkuDataForDescriptions).OfType<SkuData>()
                .Select(product => product.BasePrice)];
        if (!_doCheckForOffer || !MayRun || OfferRule.CheckForOffer(prices) is not { } rule)
            return;
        _doCheckForOffer = false;
        UserOfferId = rule.OfferId;
        // When no offer fits, an earlier date stays as it is, so one past the cap stays past it
        // and the next sync may choose again. Only "NA" gives way to today, and then the cap has
        // to pass first.
        if (HasOffer || DateForOfferTableRangeKey == NoDate)
            DateForOfferTableRangeKey = CloudCall.Today;
        if (HasOffer)
            GetUserOfferData();
        UpdateConditionalOfferData(rule);
    }

    protected override void OnShow() => Listen(OfferController.Instance.OnOfferCompleted, () =>
    {
        // ResetOfferData emits the signal even when no offer runs, or for one that has ended
        // already. Without this check 115 would become 215.
        if (!HasOffer)
            return;
        UserOfferId += Ended;
        Host.Files.WhenSaved(() => DataBaseManager.UpdateUserProfileData());
    });

    /// <summary>
    /// A date that cannot be read counts as past the cap. With a cap of 7, exactly 7 days are not
    /// enough, but 7 days and an hour are.
    /// </summary>
    private static bool IsPastCap(string date) => MomentKind.Day.Read($"{date} 00:00:00") is not { } day
        || (IpAddressManager.Now - day).TotalDays > TunedValues.LimitedOfferCapLimit.Value;

    private static Answer<DateTime> CheckOfferTime() => MakerScripts.ServerTime().Check(text =>
        StoredText.Date(text.Trim()) is { } now ? Reply<DateTime>.Of(now) : Reply<DateTime>.Failed("no time was told"));

    /// <summary>
    /// Loads what the operators wrote for this id. Nothing runs if there is no such row or none of
    /// its products is known. The player's own row is keyed by player and date, so an offer got on
    /// another day has a row of its own.
    /// </summary>
    private void GetUserOfferData()
    {
        if (DateForOfferTableRangeKey == NoDate)
            DateForOfferTableRangeKey = CloudCall.Today;
        CloudCall.Start(nameof(GetUserOfferData), id => Gateway.Tables.Load(Tables.Offers, new(UserOfferId))
            .ForThisPlayer()
            .Next(row => row is not null && DynamicOfferDetails.Read(row) is { Products.Count: > 0 } offer
                ? LoadUserOfferData(offer, new(id, DateForOfferTableRangeKey))
                : Answer.Done()));
    }

    private Answer<Done> LoadUserOfferData(DynamicOfferDetails offer, Key key) =>
        Gateway.Tables.Load(Tables.PlayerOffers, key).Next(row => CheckOfferTime().ForThisPlayer().Next(now =>
        {
            // A row without a start has not been announced yet, just as a missing one.
            if (row is null || row.Text("OfferStartDate") is "" or "0")
                return Announce(offer, key, row is null, now);
            var controller = OfferController.Instance;
            var stored = StoredText.Date(row.Text("OfferStartDate"));
            // With a start at 10:00, a now of 9:30 gives 30 minutes of countdown; a now of 11:30
            // gives minus 90 minutes, and Run takes those off the time on sale. A start that fails
            // the check ends the offer.
            if (new MomentKind(offer.CountdownTime).Check(stored, now) is { } start)
                controller.Run(offer, DateForOfferTableRangeKey, start - now, row.Int("TotalSalePurchases"));
            else
                controller.ResetOfferData();
            // Run may itself end an offer that is used up, and during the countdown nothing is on
            // sale yet, so this is asked only afterwards.
            return controller.IsOfferAvailable
                ? Gateway.Tables.Update(Tables.PlayerOffers, key, [Change.Set("OfferStarted", 1)])
                : Answer.Done();
        }));

    private Answer<Done> Announce(DynamicOfferDetails offer, Key key, bool isNew, DateTime now)
    {
        // Only a new row gets its counters at zero; one that exists keeps those it has.
        var row = isNew ? OfferCounters.NewPlayerRow(UserOfferId) : [];
        // The stored start is the end of the countdown: announced at 12:00 with 2 hours to wait,
        // it is 14:00.
        row["OfferStartDate"] = StoredText.Of(now + offer.CountdownTime);
        var changes = Change.SetAll(Tables.PlayerOffers, row);
        return Gateway.Tables.Update(Tables.PlayerOffers, key, changes).ForThisPlayer().Do(_ =>
        {
            OfferController.Instance.Run(offer, DateForOfferTableRangeKey, offer.CountdownTime);
            DataBaseManager.UpdateUserProfileData();
            OfferCounters.CheckOfferConditionsTable(offer.DynamoDBName);
        });
    }

    private void UpdateConditionalOfferData(OfferRule rule)
    {
        // Kept in a local, since the field can change while the calls are under way. A record that
        // exists and is within the cap is left alone; otherwise one is saved under today's date.
        var date = DateForOfferTableRangeKey;
        CloudCall.Start(nameof(UpdateConditionalOfferData), id => Gateway.Tables
            .Load(Tables.ConditionalOffers, new(id, date))
            .Next(stored => CheckOfferTime().Next(_ => stored is not null && !IsPastCap(date)
                ? Answer.Done()
                : Gateway.Tables.Save(Tables.ConditionalOffers, ConditionalOfferData(id, rule))))
            .Do(_ => DataBaseManager.UpdateUserProfileData()));
    }

    /// <summary>
    /// Also written when no offer fits; it then holds the id -1 and "No" for OfferGiven.
    /// </summary>
    private static Row ConditionalOfferData(string id, OfferRule rule) => PlayerRecords.Dated(new Row
    {
        ["UniqueId"] = id,
        ["OfferDate"] = CloudCall.Today,
        ["Offer_Id"] = rule.OfferId,
        ["Max_IAP"] = rule.MaxIap,
        ["TotalPurchases"] = rule.TotalIap,
        ["TransactionsPercentage"] = rule.Percentage,
        ["TransactionsToCheck"] = rule.LastTransactionsCount,
        ["MaxIAPInLastTransactions"] = rule.IsMaxIapInLast ? "Yes" : "No",
        ["Condition_Id"] = rule.ConditionId,
        ["AppVersion"] = UserProfile.AppVersion,
        ["Platform"] = UserProfile.PlatForm,
        ["OfferGiven"] = rule.OfferId > 0 ? "Yes" : "No",
        ["OfferByModule"] = 1,
    });
}
