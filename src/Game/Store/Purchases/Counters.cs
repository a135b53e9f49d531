using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Purchases;

/// <summary>Rows of counters that all players raise, for the operators. A count that fails is lost.</summary>
internal static class Counters
{
    public static readonly string[] Platforms = ["Amazon", "Google", "Ios", "Samsung", "Facebook"];

    /// <summary>The counter of purchases of this type in this place.</summary>
    public static string Of(PurchaseType type, string place) =>
        $"{(type == PurchaseType.Bundle ? "Bundles" : "Coins")}PurchasedFrom{place}";

    public static Row Zeros(IEnumerable<string> names) =>
        new(names.Select(name => KeyValuePair.Create(name, (Value)0)));

    public static void Raise(Table table, string key, params IEnumerable<string> names) => CloudCall.Start(
        $"{table}::{key}", _ => Gateway.Tables.Update(table, new(key), [.. names.Select(name => Change.Raise(name))]));

    /// <summary>Counts this player as reached by an offer or a sale, whose row is made if it is the first.</summary>
    /// <param name="table">Where the row stands.</param>
    /// <param name="key">The row's key.</param>
    /// <param name="counters">What a new row holds.</param>
    /// <param name="first">What the first player counts for.</param>
    public static void CountPlayer(Table table, string key, IEnumerable<string> counters, int first) => CloudCall.Start(
        $"{table}::{key}",
        _ => Gateway.Tables.Load(table, new(key))
            .Next(row => Gateway.Tables.Update(
                table,
                new(key),
                [
                    Change.Add("TotalAffectedUsers", row is null ? first : 1),
                    .. counters.Concat(Platforms).Where(_ => row is null).Select(name => Change.Add(name, 0)),
                ]))
            .Do(_ => IsCounted(key).Value = true));

    // the operators choose the keys, so these must not be able to name another preference
    public static Preference<bool> IsCounted(string key) => new($"Counted_{key}", false);
}
