using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Services.Testing;

/// <summary>One call that reached a port.</summary>
/// <param name="Number">Counts all calls, from 0.</param>
/// <param name="Port">"Tables", "Objects", "Identity", "Web", "Social", "Purchases" or "Adverts".</param>
/// <param name="Operation">The name of the port's method.</param>
/// <param name="Target">The table's name, the object's whole key, the request's path, the product or the unit.</param>
public sealed record Call(int Number, string Port, string Operation, string Target)
{
    /// <summary>What a call to the tables named: its key, the rows it wrote, or its key and what it set.</summary>
    public IReadOnlyList<Row> Rows { get; init; } = [];

    public bool IsWrite => Port == "Tables" && Operation is "Save" or "Put" or "Update";

    public override string ToString() => $"{Operation} {Target}".TrimEnd();
}
