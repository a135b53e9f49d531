using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Services.Local;

/// <summary>A read that is about to be made: of one row by its key, by a query, or else a scan.</summary>
public sealed record Reading(Table Table, Key? Key = null, Query? Query = null)
{
    /// <summary>The table's own hash key, where the read names one.</summary>
    public Value? Hash => Key?.Hash ?? (Query is { Index: null } ? Query.Hash : default(Value?));
}
