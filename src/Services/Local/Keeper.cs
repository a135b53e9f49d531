using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Services.Local;

/// <summary>
/// Stands in for an operator or for other players. It is shown each read of its table first, on the worker and in that
/// read's transaction, and writes what is due by the clock. It never resets a counter or writes a real player's row.
/// </summary>
public abstract class Keeper(Table table)
{
    public Table Table => table;

    public abstract void Before(Reading reading, LocalCloud cloud);
}
